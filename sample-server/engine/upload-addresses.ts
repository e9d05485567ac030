/*
 * Takes the bytes of announced files into the store's uploads, whole in one request or piece by
 * piece. For pieces, "sign" gives an address for each, and "finish" refuses while one is missing.
 * The bytes then wait under their key until `commit` keeps them.
 */
import { type Addresses, anyone } from "./addresses";
import { Refusal } from "./refusal";

const done = () => Response.json({});
const bytesOf = async (request: Request) => new Uint8Array(await request.arrayBuffer());

/** Where the bytes of new files go. An upload's own key is the pass; the sign-in plays no part. */
export const uploadAddresses: Addresses = {
  "PUT /api/uploads/:key": anyone(async ({ store }, request, key = "") => {
    store.uploads.putWhole(key, await bytesOf(request));
    return done();
  }),

  "PUT /api/uploads/:key/:piece": anyone(async ({ store }, request, key = "", piece = "") => {
    // Pieces count from 1, as `finish` looks for them: 20 MiB needs 1, 2 and 3. One sent again
    // replaces the earlier.
    store.uploads.putPiece(key, Number(piece), await bytesOf(request));
    return done();
  }),

  "POST /api/uploads/pieces": anyone(async ({ store: { uploads } }, request) => {
    const { action, token, pieces = [] } = await request.json();
    // Stands before the switch so that an unknown key gets a 404 whatever the action.
    uploads.check(token);
    switch (action) {
      case "start":
        return Response.json({ token });
      case "sign": {
        const { origin } = new URL(request.url);
        const signed = pieces.map((piece: number) => [piece, `${origin}/api/uploads/${token}/${piece}`]);
        return Response.json({ urls: Object.fromEntries(signed) });
      }
      case "finish":
        uploads.finish(token);
        return done();
      case "abort":
        uploads.giveUp(token);
        return done();
      default:
        throw new Refusal(400, `Uploads don't know "${action}".`);
    }
  }),
};
