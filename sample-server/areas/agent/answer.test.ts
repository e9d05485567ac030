import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { QUESTIONS } from "./questions";

beforeEach(() => jest.useFakeTimers());

/** A chat with the assistant, as far as it has come after so many seconds. */
async function chat() {
  const { read, save } = askAs("office", createSampleServer());
  const { conversationId } = await save("chats:start", { title: "Test", entityId: "job-1043" });
  return {
    read,
    ask: (body: string) => save("chats:send", { conversationId, body }),
    async after(seconds: number) {
      jest.setSystemTime(Date.now() + seconds * 1000);
      const { busy, items } = await read("chats:get", { conversationId });
      const last = items.at(-1);
      const parts = last?.kind === "helper" ? last.parts : [];
      return { busy, said: parts.map((part) => ("text" in part ? part.text : "toolName" in part ? part.state : "")) };
    },
  };
}

test("how far an answer has come follows from the time", async () => {
  const { ask, after } = await chat();
  await ask("Go through every open job");
  expect(await after(1)).toEqual({ busy: true, said: ["input-available"] });
  expect(await after(10)).toEqual({ busy: true, said: ["output-available", "input-available"] });
  expect(await after(10)).toEqual({
    busy: false,
    said: ["output-available", "output-available", expect.stringContaining("open jobs")],
  });
});

test("what is missing is asked back, and what was asked for is then really done", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const { conversationId } = await save("chats:start", { message: "Move it on, please" });
  const stage = async () => (await read("entities:get", { entityId: "job-1044" }))?.stage;
  const before = await stage();
  jest.setSystemTime(Date.now() + 10_000);
  await save("chats:send", { conversationId, body: "[[project:job-1044|Patrol flags]]" });
  expect([before, await stage()]).toEqual(["in_progress", "to_invoice"]);
});

test("what one job owes is asked for that job, whatever other numbers stand in its name", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const { conversationId } = await save("chats:start", { message: "How much does Truck wrap 2027 owe us?" });
  jest.setSystemTime(Date.now() + 10_000);
  await save("chats:send", { conversationId, body: "It's 1043" });
  jest.setSystemTime(Date.now() + 10_000);
  const said = JSON.stringify((await read("chats:get", { conversationId })).items);
  expect(said).toMatch(/Which job\?.*Here's where it stands/);
});

test.each(QUESTIONS.map(({ example }) => example))("the assistant knows “%s”", async (example) => {
  const { ask, after } = await chat();
  const { error } = await ask(example);
  const { busy, said } = await after(30);
  expect([busy, Boolean(error) || said.length > 0, said.join().includes("I know these")]).toEqual([false, true, false]);
});
