/*
 * Tries the to-do calls as different members of staff, with a sample server created for each test.
 * `find` looks a to-do up by the text it shows at that moment, so the same one is found under
 * other words before and after tidying.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

function business() {
  const server = createSampleServer();
  const ask = (as: StaffKey) => askAs(as, server);
  const find = async (text: string, as: StaffKey = "office") =>
    (await ask(as).read("todos:list", { view: "everyone" })).find((todo) => todo.text === text);
  return { ask, find };
}

test("a to-do given to somebody stands on their list, and its words are tidied a moment later", async () => {
  // Comes before the server is made, so that whatever it schedules or reads from the clock is
  // under the test's control from the start.
  jest.useFakeTimers();
  const { ask, find } = business();
  await ask("office").save("todos:add", { text: "ring dan tmrw", people: ["installer"], channel: "phone" });
  expect(await find("ring dan tmrw", "installer")).toMatchObject({ mine: true, when: "none", madeBy: "Tom Whitfield" });

  jest.advanceTimersByTime(2_000);
  const tidied = await find("Ring dan tomorrow");
  expect(tidied).toMatchObject({ typed: "ring dan tmrw", mine: false });
  await ask("office").save("todos:untidy", { todoId: tidied?.id });
  expect(await find("ring dan tmrw")).toBeDefined();
  jest.useRealTimers();
});

test("whoever is given a to-do hears of it, also when it was somebody else's before", async () => {
  const { ask, find } = business();
  const heard = async (as: StaffKey) => (await ask(as).read("notifications:feed", { limit: 1 })).items[0]?.summary;
  const text = "Order corflute";
  await ask("printer").save("todos:add", { text, people: ["office"], channel: "phone" });
  const { id: todoId } = (await find(text)) ?? {};
  await ask("office").save("todos:update", { todoId, people: ["installer"] });
  // The office passed the to-do on itself, so its newest item is still the one from when the
  // printer gave it the to-do.
  expect([await heard("office"), await heard("installer")]).toEqual(Array(2).fill("put you on “Order corflute”"));
});

test("a due day sets the time with it", async () => {
  const { ask, find } = business();
  const text = "Charge both lifters";
  const { id: todoId, dueDay } = (await find(text)) ?? {};
  const change = (members: object) => ask("installer").save("todos:update", { todoId, ...members });

  await change({ dueDay, dueTime: "08:30" });
  expect(await find(text)).toMatchObject({ dueDay, dueTime: "08:30", when: "today" });
  // A day sent without a time clears the time set just before. An empty day then clears the day
  // too, and after that a time sent alone is refused.
  await change({ dueDay });
  expect((await find(text))?.dueTime).toBeUndefined();
  await change({ dueDay: "" });
  expect(await find(text)).toMatchObject({ when: "none" });
  await expect(change({ dueTime: "08:30" })).rejects.toMatchObject({ status: 422 });
});
