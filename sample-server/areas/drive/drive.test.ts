/*
 * Asks a whole sample server for files of the drive, signed in as an installer, and checks the
 * replies. The first table covers files and views that exist, the second those that must be
 * missing, and the last test takes a right away from a role. Each test starts with a new server,
 * so that change doesn't reach the others.
 */
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";
import { staff } from "../orgs/staff";
import { roles } from "../orgs/tables";

let server: SampleServer;
beforeEach(() => {
  server = createSampleServer();
});

async function get(path: string) {
  const { access_token } = server.signIns.tokensFor("installer");
  const headers = { authorization: `Bearer ${access_token}` };
  const reply = await server.handle(new Request(`https://zovri.example/api/drive/${path}`, { headers }));
  const bytes = Buffer.from(await reply.arrayBuffer());
  // Latin-1 makes one character of each byte, so the patterns can be matched against a picture or
  // a PDF too.
  return { status: reply.status, type: reply.headers.get("content-type"), bytes, text: bytes.toString("latin1") };
}

// The PDF pattern wants page 3 before page 1, so pages must come in the order asked for; its s
// flag lets the dots cross line breaks.
test.each([
  ["stored-street", "image/png", /^.PNG/],
  ["stored-street?thumb=preview&v=7", "image/png", /^.PNG/],
  ["stored-proposal?thumb", "image/svg+xml", /Page 1</],
  ["stored-proposal?thumb=preview&page=3", "image/svg+xml", /Page 3</],
  ["drawing-200?render=large&page=200", "image/svg+xml", /Page 200</],
  ["stored-proposal?render=pages", "application/json", /^{"pages":3}$/],
  ["stored-proposal?pages=3,1", "application/pdf", /Count 2.*page 3\).*page 1\)/s],
  ["stored-measures", "text/plain; charset=utf-8", /Measures/],
  ["letter?render=view", "application/json", /"kind":"doc".*<table>/],
  ["workbook?render=view", "application/json", /"kind":"sheet","text":"# Flags/],
  ["stored-mail", "message/rfc822", /^From: .*\r\n\r\nHello/s],
])("GET /api/drive/%s gives %s", async (path, type, content) => {
  const reply = await get(path);
  expect(reply).toMatchObject({ status: 200, type });
  expect(reply.text).toMatch(content);
});

// The proposal has three pages, so page 4 is the first beyond its end.
test.each(["gone", "stored-measures?thumb=preview", "stored-proposal?thumb=preview&page=4", "stored-street?pages=1"])(
  "there is nothing at /api/drive/%s",
  async (path) => {
    expect((await get(path)).status).toBe(404);
  },
);

test("a role without job files sees only what the install needs", async () => {
  const [boss] = server.store.list(staff);
  if (!boss) throw new Error("Nobody is there.");
  // The change is made as another member of staff, while get still asks as the installer.
  // Spreading the access keeps the role's other rights as they were.
  server.store.change(boss, { summary: "Took job files away" }, ({ get, patch }) =>
    patch(roles, "install", { access: { ...get(roles, "install").access, jobFiles: false } }),
  );
  expect((await get("stored-proposal")).status).toBe(403);
  // The photo must still open, which shows that the lost right closes some files and not the whole
  // drive.
  expect((await get("stored-street")).status).toBe(200);
});
