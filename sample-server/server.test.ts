/*
 * Drives the sample server through `server.handle`, without a network, and checks sign-in, the
 * limits of each role, the shared store and the faults. Every test gets a new server, so no change
 * carries over to the next one. `authorize`, `codeFor` and `trade` walk through the OAuth sign-in
 * with its raw requests. `as` skips that walk: it takes tokens straight from `server.signIns` and
 * asks its calls through `send`. Tests that need a special state set it on `server.faults` or
 * `server.store` first and then ask as usual.
 */
import { createHash } from "node:crypto";
import type { Edge, EntityDetail, JobChange } from "../src/records/entities";
import type { JobCard } from "../src/records/jobs";
import type { CrewList } from "../src/records/location";
import { entities } from "./areas/entities/tables";
import { type StaffKey, staff } from "./areas/orgs/staff";
import { roles } from "./areas/orgs/tables";
import { products } from "./areas/products/tables";
import { history } from "./areas/timeline/tables";
import type { SampleServer } from "./engine/sample-server";
import type { Writer } from "./engine/store";
import { createSampleServer } from "./server";

const ADDRESS = "https://zovri.example";
const VERIFIER = "a-long-enough-verifier-that-nobody-guesses";
/**
 * PKCE with S256: sign-in sends this hash, and the trade sends the verifier itself. The server can
 * only match them if the hash is SHA-256 in base64url, without padding.
 */
const CHALLENGE = createHash("sha256").update(VERIFIER).digest("base64url");

let server: SampleServer;
beforeEach(() => {
  server = createSampleServer();
});

/**
 * With `URLSearchParams` as its body, the request gets the form content type by itself.
 */
const form = (path: string, fields: Record<string, string>) =>
  server.handle(new Request(ADDRESS + path, { method: "POST", body: new URLSearchParams(fields) }));

/**
 * `changes` come last, so a test can replace a single parameter or add `as`, which names the staff
 * member who signs in.
 */
const authorize = (changes: Record<string, string> = {}) => {
  const asked = {
    response_type: "code",
    client_id: "zovri-app",
    redirect_uri: "zovri://oauth",
    code_challenge: CHALLENGE,
    code_challenge_method: "S256",
    state: "kept",
    ...changes,
  };
  return server.handle(new Request(`${ADDRESS}/oauth/authorize?${new URLSearchParams(asked)}`));
};

/**
 * The answer is a redirect, and the code stands in the query of its location. Without a location,
 * `new URL` throws and the test ends here.
 */
async function codeFor(staff: StaffKey): Promise<string> {
  const back = new URL((await authorize({ as: staff })).headers.get("location") ?? "");
  // The app tells its own sign-in by `state`, so it has to come back as it was sent.
  expect(back.searchParams.get("state")).toBe("kept");
  return back.searchParams.get("code") ?? "";
}

/**
 * Repeats the client and the return address of `authorize`, and adds the verifier that `CHALLENGE`
 * was made from. A test spoils one of them through `changes`.
 */
const trade = async (code: string, changes: Record<string, string> = {}) => {
  const fields = { client_id: "zovri-app", redirect_uri: "zovri://oauth", code_verifier: VERIFIER, ...changes };
  return form("/api/oauth/token", { grant_type: "authorization_code", code, ...fields });
};

const renew = (refresh_token: string) =>
  form("/api/oauth/token", { grant_type: "refresh_token", client_id: "zovri-app", refresh_token });

async function send(token: string, body: unknown) {
  const headers = { authorization: `Bearer ${token}` };
  const reply = await server.handle(
    new Request(`${ADDRESS}/api/rpc`, { method: "POST", headers, body: JSON.stringify(body) }),
  );
  // Puts the status beside the members of the body, so a test reads `status`, `value`, `settled`
  // and `error` off one object.
  return { status: reply.status, ...(await reply.json()) };
}

/** Asks as one of the staff. */
function as(staff: StaffKey) {
  const { access_token: token } = server.signIns.tokensFor(staff);
  const call = (kind: string) => (path: string, args: object) => send(token, { kind, path, args });
  // `read` hands on the value alone, which is undefined when the call was refused. `save` gives
  // the whole reply, for tests that look at the status, the error or `settled`.
  const read = async <T>(path: string, args: object = {}): Promise<T> => (await call("query")(path, args)).value;
  return { read, save: call("mutation"), version: async () => (await read<{ version: number }>("live:state")).version };
}

type Tokens = ReturnType<typeof server.signIns.tokensFor>;

describe("signing in", () => {
  test("a code is traded once", async () => {
    const code = await codeFor("office");
    const first = await (await trade(code)).json();
    expect((await send(first.access_token, { kind: "query", path: "me:get" })).value.name).toBe("Tom Whitfield");
    expect((await trade(code)).status).toBe(400);
  });

  const ask = (token: string) => send(token, { kind: "query", path: "me:get" });
  // Each row holds one event that ends the older refresh tokens, and the status that the newest
  // access token gets afterwards.
  test.each<[string, (first: Tokens, next: Tokens) => Promise<unknown>, number]>([
    ["the next one is used", (_first, next) => renew(next.refresh_token), 200],
    ["the access token beside the next one is used", (_first, next) => ask(next.access_token), 200],
    ["the user signs out", (first) => form("/api/oauth/revoke", { token: first.refresh_token }), 401],
  ])("a refresh token is good until %s, since the answer to a renewal may get lost", async (_when, end, status) => {
    const first = server.signIns.tokensFor("office");
    // Plays a renewal whose answer never reached the phone: it still holds `first` and will renew
    // with that again.
    const lost: Tokens = await (await renew(first.refresh_token)).json();
    // Using the old access token mustn't end the old refresh token, or the renewal on the next
    // line would fail.
    await ask(first.access_token);
    const next: Tokens = await (await renew(first.refresh_token)).json();
    await end(first, next);
    // Both older tokens are dead now, also `lost`, which was never used itself.
    for (const { refresh_token } of [first, lost]) expect((await renew(refresh_token)).status).toBe(400);
    // A renewal with `next` leaves its access token good. Signing out with the first refresh token
    // reaches further: the access token of a later renewal is refused too, with 401.
    expect((await ask(next.access_token)).status).toBe(status);
  });

  // Each row spoils one of the fields that have to agree with what `authorize` sent; the rest stay
  // right, so the 400 can only come from that one.
  test.each<Record<string, string>>([
    { code_verifier: "somebody else's" },
    { redirect_uri: `${ADDRESS}/oauth` },
    { client_id: "another-app" },
  ])("a code isn't traded for %j", async (changes) => {
    const reply = await trade(await codeFor("office"), changes);
    expect(reply.status).toBe(400);
    expect(await reply.json()).toEqual({ error: expect.any(String), error_description: expect.any(String) });
  });

  // The third address begins with the server's own, and the fourth with the app's. Comparing only
  // the beginnings would let both through; the whole address has to match.
  test.each([
    ["zovri://oauth", 302],
    [`${ADDRESS}/oauth`, 302],
    ["https://zovri.example.evil/oauth", 400],
    ["zovri://oauth/elsewhere", 400],
  ])("a sign-in that returns to %s answers %i", async (redirect_uri, status) => {
    expect((await authorize({ as: "office", redirect_uri })).status).toBe(status);
  });

  test("access tokens run out", async () => {
    // With a lifetime of -1 second, a token has run out when it is given out, so the test needn't
    // wait. It has to be set before `tokensFor`.
    server.faults.set({ tokenSeconds: -1 });
    const { access_token } = server.signIns.tokensFor("office");
    expect((await send(access_token, { kind: "query", path: "me:get" })).status).toBe(401);
  });
});

// The rows are an unknown call, a mutation that names a query, and an argument that is missing, of
// the wrong type or one too many. `constructor` is a name that plain objects inherit, so looking
// it up without care would find something where there is no call.
test.each([
  [{ kind: "query", path: "entities:nothing" }, 404, "entities:nothing"],
  [{ kind: "mutation", path: "entities:get", args: { entityId: "job-1042" } }, 400, "is a query"],
  [{ kind: "query", path: "entities:get", args: {} }, 400, "entityId"],
  [{ kind: "query", path: "entities:get", args: { entityId: 1042 } }, 400, "entityId"],
  [{ kind: "query", path: "entities:get", args: { entityId: "job-1042", jobId: "job-1042" } }, 400, "jobId"],
  [{ kind: "query", path: "constructor", args: {} }, 404, "constructor"],
])("refuses %j", async (body, status, words) => {
  const { access_token } = server.signIns.tokensFor("owner");
  expect(await send(access_token, body)).toEqual({ status, error: expect.stringContaining(words) });
});

describe("what a role may not see", () => {
  const detailFor = (staff: StaffKey) => as(staff).read<EntityDetail>("entities:getDetail", { entityId: "job-1042" });

  test("prices and office dates stay with the office", async () => {
    const words = /price|line_total|deposit|due_date/;
    // Shows that the words are there to be hidden. Without this, the checks below would also pass
    // on a job without any prices.
    expect(JSON.stringify((await detailFor("office")).items)).toMatch(words);
    for (const staff of ["printer", "installer"] as const) {
      const { entity, items } = await detailFor(staff);
      // `due_date` counts only at the beginning of a key, while `deposit` counts anywhere in it.
      expect(Object.keys(entity.attributes ?? {}).filter((key) => /deposit|^due_date/.test(key))).toEqual([]);
      expect(JSON.stringify(items)).not.toMatch(words);
      const cards = await as(staff).read<JobCard[]>("entities:jobCards");
      // `!= null` lets a card pass whether its value is null or left out.
      expect(cards.filter((card) => card.value != null)).toEqual([]);
    }
  });

  test("hidden fields hold for all of a line", async () => {
    const boss = server.store.find(staff, "owner");
    if (!boss) throw new Error("Nobody is there.");
    // `patch` gets a whole `access`, so the role's other settings are spread in first and only
    // `itemFields` is narrowed.
    server.store.change(boss, { summary: "Showed less of a line" }, ({ get, patch }) =>
      patch(roles, "install", { access: { ...get(roles, "install").access, itemFields: ["quantity"] } }),
    );
    const { items } = await detailFor("installer");
    // Only `quantity` was allowed; the other three come along all the same. Sorting keeps the
    // order of the attributes out of the comparison.
    expect(Object.keys(items[0]?.attributes ?? {}).sort()).toEqual([
      "group_key",
      "line_order",
      "notes_for",
      "quantity",
    ]);
  });

  test("nor may it change it", async () => {
    // The same call on the same job is let through for one field and refused for another, so the
    // limit holds for each field and not for the whole record.
    const change = (attributes: object) =>
      as("installer").save("entities:update", { entityId: "job-1042", attributes, userEdit: true });
    expect((await change({ install_notes: "Ring the bell twice" })).status).toBe(200);
    expect((await change({ site_address: "Elsewhere" })).status).toBe(403);
    expect(
      (await as("printer").save("entities:update", { entityId: "line-1042-1", attributes: { unit_price: 1 } })).status,
    ).toBe(403);
  });
});

describe("one store behind every call", () => {
  test("a change shows everywhere, in the history and in the live version", async () => {
    const [office, installer] = [as("office"), as("installer")];
    const before = await office.version();
    // Null clears an attribute, and attributes that aren't named stay: below, `customer_po` is
    // gone while `job_reference` is still there.
    await office.save("entities:update", {
      entityId: "job-1042",
      name: "Brightwater",
      attributes: { customer_po: null },
    });

    // Read as somebody else than the one who saved, which shows that both work on the same
    // records.
    const { entity, timeline } = await installer.read<EntityDetail>("entities:getDetail", { entityId: "job-1042" });
    expect(entity.name).toBe("Brightwater");
    expect(entity.attributes).not.toHaveProperty("customer_po");
    expect(entity.attributes).toHaveProperty("job_reference", "Shopfront 2");
    // The newest change stands first. One save with two changes makes one entry, whose summary
    // names both.
    expect(timeline[0]).toMatchObject({
      summary: "Changed name to Brightwater, cleared Customer PO",
      actorRef: { name: "Tom Whitfield" },
    } satisfies Partial<JobChange>);
    const [card] = await installer.read<JobCard[]>("entities:jobCards", { search: "1042" });
    expect(card?.name).toBe("Brightwater");
    expect(await installer.version()).not.toBe(before);
  });

  test("what belongs in no history is saved all the same, and moves the live version", async () => {
    const office = as("office");
    // Both are taken before the save: the version has to differ afterwards, and the number of
    // history entries has to be the same.
    const [before, changes] = [await office.version(), server.store.list(history).length];
    await office.save("onceHints:markSeen", { key: "items-open-line" });
    expect(await office.read("onceHints:seen")).toEqual(["items-open-line"]);
    expect(await office.version()).not.toBe(before);
    expect(server.store.list(history)).toHaveLength(changes);
  });

  test("a refused change leaves nothing behind", async () => {
    const office = as("office");
    const before = await office.version();
    // The call brings a new venue and is then refused. Neither the venue nor a new version may
    // remain, whatever was written before the refusal.
    const reply = await office.save("entities:setJobPlace", {
      jobId: "job-1042",
      newVenue: { name: "Somewhere new", address: "1 New Street" },
      anyway: true,
      zoneId: "zone-hall-a",
    });
    expect(reply.status).toBe(422);
    expect(await office.read("entities:venues", { text: "Somewhere new" })).toEqual([]);
    expect(await office.version()).toBe(before);
  });

  // The printer's copy of the line lacks its price. Saving that copy whole would wipe the price
  // out, so the store throws instead of writing.
  test("what somebody sees less of can't be written back, also in part", () => {
    const printer = server.store.find(staff, "printer");
    if (!printer) throw new Error("Nobody is there.");
    const visit = server.store.visit(printer);
    const { _id, attributes } = visit.get(entities, "line-1042-1");
    // Takes the first product that has options at all, since the second check needs a list to cut
    // short.
    const [product] = visit.list(products).filter(({ options }) => options?.length);
    // Gives back a function, so that `expect` runs the write itself and can catch what it throws.
    const write = (work: (records: Writer) => unknown) => () => visit.quietly(work);
    expect(write(({ patch }) => patch(entities, _id, { attributes: { ...attributes, colour: "Red" } }))).toThrow(
      "less",
    );
    // A shortened list is refused as well: `slice(0, 1)` keeps only the first option.
    expect(
      write(({ patch }) => patch(products, product?._id ?? "", { options: product?.options?.slice(0, 1) })),
    ).toThrow("less");
    // `store.find` looks past the printer's view, which would never show the price.
    expect(server.store.find(entities, _id)?.attributes).toHaveProperty("unit_price");
  });

  test("a line's ID is its own on the job", async () => {
    const reply = await as("office").save("entities:update", {
      entityId: "line-1042-1",
      attributes: { item_code: "03" },
    });
    expect(reply.error).toBe("“03” is already the ID of Window vinyl on this job.");
  });

  test("a person taken off a job is off", async () => {
    // A function, because the list has to be read again after the link is gone.
    const related = async () =>
      (await as("office").read<EntityDetail>("entities:getDetail", { entityId: "job-1042" })).related;
    const link = (await related()).find(({ entity }) => entity.name === "Jack Sorensen")?.edge as Edge;
    await as("office").save("entities:unlink", { edgeId: link._id, userEdit: true });
    expect((await related()).map(({ entity }) => entity.name)).toEqual(["Amira Haddad", "Brightwater Cafe"]);
  });

  // Every call notes when its caller last used the app, also the owner's own reads here. If that
  // moved the live version, the last check would fail.
  test("whoever works in the app has just used it, and no screen is read again for that", async () => {
    const before = await as("owner").version();
    await as("office").read("me:get");
    const { people } = await as("owner").read<CrewList>("location:crew");
    const used = people.find(({ userId }) => userId === "office")?.app?.lastUsed ?? 0;
    expect(Date.now() - used).toBeLessThan(10_000);
    expect(await as("owner").version()).toBe(before);
  });

  test("a change to a paid job says so, moving it there or putting it away doesn't", async () => {
    // `settled` is null when there is nothing to say, and `?.` makes that undefined.
    const change = async (entityId: string, members: object) =>
      (await as("office").save("entities:update", { entityId, ...members })).settled?.jobId;
    expect(await change("job-1024", { stage: "paid" })).toBeUndefined();
    // A change to a line names the job that the line belongs to, not the line: `line-1024-1` gives
    // `job-1024`. It needs the step before, which moved the job to paid.
    expect(await change("line-1024-1", { notes: "Late" })).toBe("job-1024");
    for (const path of ["entities:archive", "entities:unarchive"])
      expect((await as("office").save(path, { entityId: "job-1024" })).settled).toBeNull();
  });
});

describe("faults", () => {
  // Puts the real clock back even when a test fails halfway, so that fake timers don't reach the
  // tests after it.
  afterEach(() => {
    jest.useRealTimers();
  });

  const rename = () => as("office").save("entities:update", { entityId: "job-1050", name: "Shed" });
  const name = async () => (await as("office").read<{ name: string }>("entities:get", { entityId: "job-1050" })).name;

  test.each([
    ["drop before saving", "Shed sign"],
    ["drop after saving", "Shed"],
  ] as const)("%s", async (fail, kept) => {
    // Only the update is chosen. The read that follows has to get through, or nobody could see
    // which name was kept.
    server.faults.set({ fail, paths: ["entities:update"] });
    // A dropped connection has no status; `handle` rejects, as `fetch` would.
    await expect(rename()).rejects.toThrow();
    expect(await name()).toBe(kept);
  });

  test("one call in three fails, twice", async () => {
    // Calls 3 and 6 fail. Call 9 would be next, but `times` has been used up by then, so it
    // succeeds.
    server.faults.set({ fail: 422, every: 3, times: 2 });
    const statuses = [];
    for (let n = 0; n < 9; n += 1) statuses.push((await rename()).status);
    expect(statuses).toEqual([200, 200, 422, 200, 200, 422, 200, 200, 200]);
  });

  test("a phone's requests wait for those before them, and not for somebody else's", async () => {
    jest.useFakeTimers();
    // With two connections each, the office's five requests go in rounds of 2, 2 and 1, while the
    // owner's one goes at once. That makes 2 + 1 = 3 answers after the first second, then 5, then
    // 6.
    server.faults.set({ delay: 1000, connections: 2 });
    let answered = 0;
    for (const key of ["office", "office", "office", "office", "office", "owner"] as const)
      as(key)
        .read("entities:get", { entityId: "job-1050" })
        .then(() => {
          answered += 1;
        });
    // Shifts the checks to 1.5, 2.5 and 3.5 seconds, halfway between two rounds, so none falls on
    // the moment when answers arrive.
    await jest.advanceTimersByTimeAsync(500);
    for (const expected of [3, 5, 6]) {
      await jest.advanceTimersByTimeAsync(1000);
      expect(answered).toBe(expected);
    }
  });

  test("of a delay, one call alone can be chosen", async () => {
    jest.useFakeTimers();
    server.faults.set({ delay: 1000, slow: ["entities:get"] });
    const answered: string[] = [];
    const changed = rename().then(() => answered.push("the change"));
    const read = name().then(() => answered.push("the name"));
    // The fake clock hasn't moved yet, so this would never end if the change were delayed too.
    await changed;
    expect(answered).toEqual(["the change"]);
    await jest.advanceTimersByTimeAsync(1000);
    await read;
    expect(answered).toEqual(["the change", "the name"]);
  });

  test("with the same seed the same people meet them, whatever else is asked meanwhile", async () => {
    // Setting the faults starts the draws anew, so every run begins alike. `beside` mixes in
    // updates by somebody else and calls by the same person to another path; neither may shift the
    // twelve results.
    const luckOf = async (key: StaffKey, seed: string, beside?: StaffKey) => {
      server.faults.set({ fail: [422, 409], chance: 0.5, seed });
      const statuses = [];
      for (let n = 0; n < 12; n += 1) {
        if (beside) await as(beside).save("entities:update", { entityId: "job-1050", name: "Shed" });
        if (beside) await as(key).save("onceHints:seen", {});
        statuses.push((await as(key).save("entities:update", { entityId: "job-1050", name: "Shed" })).status);
      }
      return statuses;
    };
    const alone = await luckOf("office", "7");
    // Makes sure that the draw gave successes and both errors; otherwise two runs without a single
    // failure would count as equal.
    expect(new Set(alone)).toEqual(new Set([200, 422, 409]));
    expect(await luckOf("office", "7", "owner")).toEqual(alone);
    expect(await luckOf("owner", "7")).not.toEqual(alone);
    expect(await luckOf("office", "8")).not.toEqual(alone);
  });

  // These requests carry no token, so the faults can be changed back while every token is refused.
  test("are set over HTTP, and an unknown one is refused", async () => {
    const set = (body: object) =>
      server.handle(new Request(`${ADDRESS}/sample/faults`, { method: "POST", body: JSON.stringify(body) }));
    expect((await set({ refuseTokens: true })).status).toBe(200);
    expect((await rename()).status).toBe(401);
    expect((await set({ refuseTokens: "yes" })).status).toBe(400);
    expect((await set({ late: 5 })).status).toBe(400);
    // An empty object clears all faults, and the same rename that got 401 works again.
    await set({});
    expect((await rename()).status).toBe(200);
  });
});
