import { type Addresses, anyone } from "../../engine/addresses";
import { modelOf } from "../../engine/small-model";
import { drawnPlace } from "./rooms";
import { spacePage } from "./space-page";

const queryOf = ({ url }: Request) => new URL(url).searchParams;

/** Places in 3D: the page, what it draws for those who are signed in, and the model that the AR viewer fetches. */
export const spaceAddresses: Addresses = {
  "GET /mobile/space": anyone((_server, request) => spacePage(queryOf(request).get("theme"))),

  "GET /mobile/space/rooms": (visit, request) => Response.json(drawnPlace(queryOf(request), visit)),

  "GET /mobile/space/model.glb": anyone(({ store }, request) => {
    const records = { see: store.find.bind(store), list: store.list.bind(store) };
    return modelOf(drawnPlace(queryOf(request), records).boxes);
  }),
};
