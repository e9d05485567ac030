/*
 * Checks AI prices from the outside, through the calls that the app makes against a fresh sample
 * server. The clock is faked, and each test moves it and finishes the prices itself, so nothing
 * depends on real waiting. Between them the tests cover showing, copying, undoing, switching off,
 * the pricing rules and the suggestions about them.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { finishAiPrices } from "./work";

const jobId = "job-1082";
/**
 * One square metre, so the expected 180 is also the price per square metre that the smaller sizes
 * below work out from.
 */
const line = { name: "Something new", width_mm: 1000, height_mm: 1000 };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function business() {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const priced = async () => {
    // The clock moves before the finishing call, so that the prices under way have had their ten
    // seconds by then.
    jest.advanceTimersByTime(10_000);
    finishAiPrices(server.store);
    const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
    // The last line of that name is the one just added. If there is none, both values are
    // undefined, which toEqual({}) accepts.
    const { line_total, ai_price } = items.findLast(({ name }) => name === line.name)?.attributes ?? {};
    return { line_total, ai_price };
  };
  return { read, save, priced };
}

test("an AI price that is only to be shown stays beside its line until somebody takes it", async () => {
  const { save, priced } = business();
  await save("aiPrices:set", { mode: "show" });
  await save("lines:add", { jobId, ...line });
  expect(await priced()).toMatchObject({
    line_total: undefined,
    ai_price: { state: "done", total: 180, applied: false },
  });
});

test("a copy of a job doesn't wait for the prices that are being worked out for the job", async () => {
  const { read, save } = business();
  await save("lines:add", { jobId, ...line });
  const { entityId } = await save("jobs:duplicate", { entityId: jobId });
  const { items = [] } = (await read("entities:getDetail", { entityId })) ?? {};
  expect(items.findLast(({ name }) => name === line.name)?.attributes?.ai_price).toBeUndefined();
});

test("a line that is taken off while its price is being worked out has one once it is back", async () => {
  const { read, save, priced } = business();
  const detail = async () => {
    const { items = [], timeline = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
    // An entry of the timeline is found by its exact summary, and its id is what undo:takeBack is
    // given.
    return { entityId: items.at(-1)?._id, setId: (what: string) => timeline.find((one) => one.summary === what)?._id };
  };
  await save("lines:add", { jobId, ...line });
  await save("lines:remove", { entityId: (await detail()).entityId, hard: true });
  // The price comes due while its line is gone. The timeline must not tell of a line without a
  // name.
  await priced();
  const { entries } = await read("timeline:team", { scope: "everyone" });
  expect(entries.map(({ summary }) => summary)).not.toContain("worked out a price for undefined");
  await save("undo:takeBack", { setId: (await detail()).setId(`Took ${line.name} off`) });
  expect(await priced()).toMatchObject({ line_total: 180, ai_price: { state: "done" } });

  // Taken back, it would only be worked out again.
  const worked = (await detail()).setId(`Worked out a price for ${line.name}`);
  // Checked first, because the next expectation would prove nothing about an entry that doesn't
  // exist.
  expect(worked).toBeDefined();
  expect(await read("undo:forActivity", { entityId: jobId })).not.toHaveProperty(worked ?? "");
});

test("switched off, AI prices work nothing out, offer nothing, and end what they were at", async () => {
  const { read, save, priced } = business();
  await save("lines:add", { jobId, ...line });
  await save("aiPrices:set", { model: "off" });
  // The price was already under way when the model was switched off, so this shows that it is
  // dropped; the line added next shows that no new one begins.
  expect(await priced()).toEqual({});
  await save("lines:add", { jobId, ...line });
  expect(await priced()).toEqual({});
  expect(await read("lines:estimate", { jobId, lines: [line] })).toMatchObject([{ source: "none", ai: false }]);
  expect(await save("aiPrices:estimate", { lines: [line], indexes: [0] })).toEqual({ prices: [] });
});

test("a price keeps to the business's rules for such a line, as far as they are on", async () => {
  const { save } = business();
  const worth = async (wanted: object) => {
    const { prices } = await save("aiPrices:estimate", { lines: [{ ...line, ...wanted }], indexes: [0] });
    return prices[0]?.total;
  };
  const small = { width_mm: 100, height_mm: 100 };
  const board = { width_mm: 600, height_mm: 450, material: "Corflute 5mm" };
  // 0.01 square metres come to 1.80, which the minimum lifts to 45.
  expect(await worth(small)).toBe(45);
  // A quarter on top of 180 for the word "urgent".
  expect(await worth({ name: "Urgent sign" })).toBe(225);
  // Twenty boards meet the lease rule: 20 × 34 is 680. Ten don't; at 0.27 square metres each they
  // come to 486, and whole fives make that 485.
  expect([await worth({ ...board, quantity: 20 }), await worth({ ...board, quantity: 10 })]).toEqual([680, 485]);
  // Both have to go: rounding alone would still turn 1.80 into 5.
  for (const id of ["rule-minimum", "rule-round"]) await save("aiPrices:setRuleOn", { id, on: false });
  expect(await worth(small)).toBe(1.8);
});

test("nothing is suggested about a rule that was removed", async () => {
  const { read, save } = business();
  const suggested = async () => (await read("aiPrices:get"))?.suggestions?.map(({ ruleId }) => ruleId);
  expect(await suggested()).toEqual(["rule-rush", "rule-drilling"]);
  await save("aiPrices:removeRule", { id: "rule-rush" });
  // The suggestion about drilling stays, since its rule still exists even though it is off.
  expect(await suggested()).toEqual(["rule-drilling"]);
});
