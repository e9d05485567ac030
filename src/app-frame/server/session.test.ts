import { waitFor } from "@testing-library/react-native";
import type * as Store from "expo-secure-store";
import { phoneSecrets } from "@/testing/phone/secure-store";
import type * as Session from "./session";

type Reply = Response | Error;

const MINUTE = 60_000;
const kept = { accessToken: "access-1", refreshToken: "refresh-1", expiresAt: Date.now() + 60 * MINUTE };
const fresh = { access_token: "access-2", refresh_token: "refresh-2", expires_in: 600 };

let store: jest.Mocked<typeof Store>;
let session: typeof Session;
let told: boolean[];
/** What was posted to the sign-in exchange, and how the server answers it. */
let posted: { path: string; fields: Record<string, string>; authorization: string | null }[];
let answer: () => Reply | Promise<Reply>;

/** Starts the app on a phone that has kept these texts; `firstRead` stands in for the first of them that is read. */
async function startApp(texts: Record<string, string> = {}, firstRead?: Promise<string>) {
  jest.resetModules();
  phoneSecrets.clear();
  store = require("expo-secure-store");
  for (const [key, text] of Object.entries(texts)) await store.setItemAsync(key, text);
  store.getItemAsync.mockClear();
  if (firstRead) store.getItemAsync.mockReturnValueOnce(firstRead);
  session = require("./session");
  told = [];
  session.onSessionChange((signedIn) => told.push(signedIn));
}

const signedIn = { "zovri.session.2": JSON.stringify(kept) };

const keptTokens = async () => JSON.parse((await store.getItemAsync("zovri.session.2")) ?? "null");

beforeEach(async () => {
  await startApp();
  posted = [];
  answer = () => Response.json(fresh);
  globalThis.fetch = async (address, { headers, body } = {}) => {
    posted.push({
      path: new URL(String(address)).pathname,
      fields: Object.fromEntries(new URLSearchParams(String(body))),
      authorization: new Headers(headers).get("authorization"),
    });
    const reply = await answer();
    if (reply instanceof Error) throw reply;
    return reply;
  };
});

test("the phone knows who is signed in without asking again, until they have signed out", async () => {
  await startApp({ "zovri.session.2": JSON.stringify({ ...kept, expiresAt: 0 }) });
  await session.loadSession();
  const renewal = session.refresh();
  session.rememberUser("dan");
  await renewal;
  const { userId } = await keptTokens();
  await startApp({ "zovri.session.2": JSON.stringify({ ...kept, userId }) });
  await session.loadSession();
  expect(session.currentUser()).toBe("dan");
  await session.saveSession(kept);
  expect(session.currentUser()).toBeUndefined();
});

test("a sign-in outlives the app, also one kept under the earlier name", async () => {
  await session.saveSession(kept);
  expect(await keptTokens()).toEqual(kept);
  await startApp(signedIn);
  expect(await session.loadSession()).toEqual(kept);

  await startApp({ "zovri.session": JSON.stringify(kept) });
  expect(await session.loadSession()).toEqual(kept);
  await waitFor(async () => expect(await store.getItemAsync("zovri.session")).toBeNull());
  expect(await keptTokens()).toEqual(kept);
});

test("the store is read once, while the app is still loading", async () => {
  await startApp(signedIn);
  expect(store.getItemAsync).toHaveBeenCalledTimes(1);
  expect(await Promise.all([session.loadSession(), session.loadSession()])).toEqual([kept, kept]);
  expect(store.getItemAsync).toHaveBeenCalledTimes(1);
});

test.each([
  { left: MINUTE, token: "access-2" },
  { left: MINUTE + 1, token: "access-1" },
])("with $left ms left the access token is $token", async ({ left, token }) => {
  jest.spyOn(Date, "now").mockReturnValue(1_000_000);
  await session.saveSession({ ...kept, expiresAt: 1_000_000 + left });
  expect(await session.accessToken()).toBe(token);
  jest.restoreAllMocks();
});

test("a renewal sends the refresh token alone, and is shared by all who ask meanwhile", async () => {
  await session.saveSession(kept);
  const renewed = await Promise.all([session.refresh(), session.refresh(), session.refresh()]);
  expect(posted).toEqual([
    {
      path: "/api/oauth/token",
      fields: { grant_type: "refresh_token", refresh_token: "refresh-1", client_id: "zovri-app" },
      authorization: null,
    },
  ]);
  expect(renewed.map((tokens) => tokens?.accessToken)).toEqual(["access-2", "access-2", "access-2"]);
  expect(await keptTokens()).toMatchObject({ accessToken: "access-2", refreshToken: "refresh-2" });
  expect(told).toEqual([true, true]);
});

test.each<[string, () => Reply, object | null]>([
  ["no answer", () => new TypeError("Network request failed"), kept],
  ["a server in trouble", () => Response.json({}, { status: 500 }), kept],
  ["a page in place of tokens", () => new Response("<html>"), kept],
  ["an empty reply", () => Response.json(null), kept],
  ["no access token", () => Response.json({ refresh_token: "refresh-2" }), kept],
  ["no new refresh token", () => Response.json({ access_token: "a" }), { accessToken: "a", refreshToken: "refresh-1" }],
  ["a proxy's page with 400", () => new Response("<html>", { status: 400 }), kept],
  ["a proxy's page with 401", () => new Response("\n<!DOCTYPE html>", { status: 401 }), kept],
  ["a refusal with 400", () => Response.json({}, { status: 400 }), null],
  ["a refusal with 401", () => Response.json({}, { status: 401 }), null],
  ["an empty refusal", () => new Response(null, { status: 401 }), null],
])("renewal with %s", async (_name, reply, expected) => {
  await session.saveSession(kept);
  answer = reply;
  const renewed = await session.refresh();
  if (expected) expect(renewed).toMatchObject(expected);
  else expect(renewed).toBeNull();
  expect(await session.loadSession()).toBe(renewed);
  expect(await keptTokens()).toEqual(renewed);
});

describe("while a renewal is under way", () => {
  let reply: (reply: Response) => void;
  beforeEach(() => {
    answer = () => (posted.length === 1 ? new Promise<Response>((resolve) => (reply = resolve)) : new Response("{}"));
  });

  test("a sign-out stays one, and the token that comes too late is given back", async () => {
    await session.saveSession(kept);
    const renewal = session.refresh();
    await session.loadSession();
    await session.signOutLocally();
    reply(Response.json(fresh));
    expect(await renewal).toBeNull();
    expect(await session.loadSession()).toBeNull();
    expect(await keptTokens()).toBeNull();
    expect(posted.slice(1).map(({ path, fields }) => [path, fields])).toEqual([
      ["/api/oauth/revoke", { token: "refresh-1" }],
      ["/api/oauth/revoke", { token: "refresh-2" }],
    ]);
  });

  test("a refusal of the old sign-in doesn't end the next one", async () => {
    const next = { ...kept, accessToken: "other", refreshToken: "other" };
    await session.saveSession(kept);
    const renewal = session.refresh();
    await session.loadSession();
    await session.saveSession(next);
    reply(new Response("{}", { status: 400 }));
    expect(await renewal).toBeNull();
    expect(await session.loadSession()).toEqual(next);
  });
});

describe("when the phone's store fails", () => {
  test("at the start, it is read again at the next chance", async () => {
    await startApp(signedIn, Promise.reject(new Error("locked")));
    expect(await session.loadSession()).toBeNull();
    expect(await session.loadSession()).toEqual(kept);
  });

  test("a sign-out is told, revoked and carried out in full all the same", async () => {
    await session.saveSession(kept);
    const stopSharing = jest.fn().mockRejectedValue(new Error("no"));
    session.addClearingStep(stopSharing);
    store.deleteItemAsync.mockRejectedValueOnce(new Error("locked"));
    told = [];
    await session.signOutLocally();
    expect(told).toEqual([false]);
    expect(stopSharing).toHaveBeenCalledTimes(1);
    expect(posted).toMatchObject([{ path: "/api/oauth/revoke", fields: { token: "refresh-1" } }]);
    expect(await session.accessToken()).toBeUndefined();
    await session.loadSession();
    expect(await keptTokens()).toBeNull();
  });

  test("a renewed sign-in goes on, and is kept later", async () => {
    await session.saveSession(kept);
    store.setItemAsync.mockRejectedValueOnce(new Error("full"));
    expect(await session.refresh()).toMatchObject({ accessToken: "access-2" });
    expect(await keptTokens()).toEqual(kept);
    expect(await session.accessToken()).toBe("access-2");
    await session.loadSession();
    expect(await keptTokens()).toMatchObject({ refreshToken: "refresh-2" });
  });
});

test("a first read of the store that ends late doesn't undo what happened meanwhile", async () => {
  let endRead = (_value: string) => {};
  await startApp(signedIn, new Promise((resolve) => (endRead = resolve)));
  const reading = session.loadSession();
  await session.saveSession(null);
  endRead(JSON.stringify(kept));
  expect(await reading).toBeNull();
  expect(await session.accessToken()).toBeUndefined();
});

test("a sign-out without a sign-in tells the server nothing", async () => {
  await session.signOutLocally();
  expect(posted).toEqual([]);
});
