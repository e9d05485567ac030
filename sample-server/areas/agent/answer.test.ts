/*
 * Tests the assistant against a sample server whose clock the tests move by hand. A question is
 * saved, the time is set forward, and the conversation is read again, since the answer's progress
 * shows when it is read. Chats go through `askAs`, while the session and the questions of a call
 * are asked of their addresses directly, as the visitor that `visitOf` makes. Where both are used
 * in a test they share one server, so that what one did is seen by the other.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { voiceCallAddresses } from "../companion/voice-calls";
import { staff } from "../orgs/staff";
import { QUESTIONS } from "./questions";
import { sessionAddresses } from "./session";

// With fake timers `Date.now` stands still until a test sets it, so no answer comes further by
// itself while a test runs.
beforeEach(() => jest.useFakeTimers());

/** A chat with the assistant, as far as it has come after so many seconds. */
async function chat() {
  const { read, save } = askAs("office", createSampleServer());
  const { conversationId } = await save("chats:start", { title: "Test", entityId: "job-1043" });
  return {
    read,
    ask: (body: string) => save("chats:send", { conversationId, body }),
    async after(seconds: number) {
      // The seconds add up: after(1) and then after(10) read the chat 11 seconds after the start.
      jest.setSystemTime(Date.now() + seconds * 1000);
      const { busy, items } = await read("chats:get", { conversationId });
      const last = items.at(-1);
      const parts = last?.kind === "helper" ? last.parts : [];
      // A part is told by its text or, if it is a tool at work, by its state, so the list shows at
      // a glance how far the answer is.
      return { busy, said: parts.map((part) => ("text" in part ? part.text : "toolName" in part ? part.state : "")) };
    },
  };
}

test("how far an answer has come follows from the time", async () => {
  const { ask, after } = await chat();
  await ask("Go through every open job");
  // After 1 second the first tool is still at work; after 11 it is done and the second is at work;
  // after 21 both are done and the text has come.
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
  // The time moves on so that the question asked back is there before the job is named.
  jest.setSystemTime(Date.now() + 10_000);
  await save("chats:send", { conversationId, body: "[[project:job-1044|Patrol flags]]" });
  // The stage is compared before and after, so the test fails if the job already stood at the
  // later stage.
  expect([before, await stage()]).toEqual(["in_progress", "to_invoice"]);
});

test("what one job owes is asked for that job, whatever other numbers stand in its name", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const { conversationId } = await save("chats:start", { message: "How much does Truck wrap 2027 owe us?" });
  jest.setSystemTime(Date.now() + 10_000);
  await save("chats:send", { conversationId, body: "It's 1043" });
  jest.setSystemTime(Date.now() + 10_000);
  const said = JSON.stringify((await read("chats:get", { conversationId })).items);
  // The order matters: the assistant has to ask which job is meant before it says how things
  // stand. The 2027 in the name must not be taken for a job's number.
  expect(said).toMatch(/Which job\?.*Here's where it stands/);
});

/** What the assistant has said and done in somebody's own conversation by now. */
async function session(server: ReturnType<typeof createSampleServer>) {
  const request = new Request("http://localhost/api/assistant/session");
  const reply = await sessionAddresses["GET /api/assistant/session"](visitOf(server), request);
  return JSON.stringify(await reply.json());
}

/**
 * The addresses expect a visit, which the store makes for a member of staff. A missing printer
 * ends the test here with a clear message.
 */
function visitOf({ store }: ReturnType<typeof createSampleServer>) {
  const person = store.find(staff, "printer");
  if (!person) throw new Error("Nobody asks.");
  return store.visit(person);
}

test.each(["4pm", "4.00 pm", "16:00"])("who is to be reminded at %s hears of it then, and not before", async (time) => {
  // Months count from 0, so this is 4 March 2031 at 15:00, an hour before the reminder. It is set
  // before the server is made, so that the sample starts from that day.
  jest.setSystemTime(new Date(2031, 2, 4, 15, 0));
  const server = createSampleServer();
  const { read, save } = askAs("printer", server);
  const told = async () => (await read("notifications:feed", { limit: 100 })).items.map(({ summary }) => summary);
  await save("chats:start", { message: `Remind me at ${time} to ring the venue` });
  expect([await told(), await session(server)]).toEqual([[], expect.not.stringContaining("Ring the venue")]);
  // One minute past the hour is enough: all three ways to write the time have to mean 16:00.
  jest.setSystemTime(new Date(2031, 2, 4, 16, 1));
  expect([await told(), await session(server)]).toEqual([["Ring the venue"], expect.stringContaining("It's 16:00")]);
});

async function askOnCall(asked: string, server: ReturnType<typeof createSampleServer>) {
  // The host is a mere formality of `Request`, which needs a full address; the handler is called
  // without a network.
  const request = new Request("http://localhost/mobile/call/questions", {
    method: "POST",
    body: JSON.stringify({ asked }),
  });
  return (await voiceCallAddresses["POST /mobile/call/questions"](visitOf(server), request)).json();
}

test("a picture that is drawn on a call is found under Assistant", async () => {
  const server = createSampleServer();
  const { said } = await askOnCall("Draw me a picture of a café sign", server);
  expect(said).toContain("You find it under Assistant.");
  // The drawing takes time, so the file is looked for ten seconds after the call had promised it.
  jest.setSystemTime(Date.now() + 10_000);
  expect(await session(server)).toContain('"kind":"file"');
});

test("after a call, only what can be taken back is offered to be", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("printer", server);
  for (const what of ["charge the drill", "ring the venue of 1043"])
    await askOnCall(`Remind me at 4pm to ${what}`, server);
  // Asks without an undo add nothing to the list, so its length tells how many of the two
  // reminders can be taken back.
  const undo = (await read("companion:recent", { limit: 2 })).flatMap(({ asks = [] }) =>
    asks.flatMap((ask) => ask.undo ?? []),
  );
  expect(undo).toHaveLength(1);
  // Taking back the one that is offered removes the call to the venue, and the drill has to stay.
  // That shows which of the two the undo belonged to.
  await save("undo:takeBack", { setId: undo[0] });
  const left = await read("todos:list", { view: "mine" });
  expect(left.filter(({ text }) => /^(Charge|Ring) the/.test(text)).map(({ text }) => text)).toEqual([
    "Charge the drill",
  ]);
});

// Tries the example of each question in the list, so a new question is tested as soon as it is
// added there.
test.each(QUESTIONS.map(({ example }) => example))("the assistant knows “%s”", async (example) => {
  const { ask, after } = await chat();
  const { error } = await ask(example);
  const { busy, said } = await after(30);
  // After 30 seconds the assistant must be done, must have said something or given an error, and
  // must not have fallen back on listing what it knows.
  expect([busy, Boolean(error) || said.length > 0, said.join().includes("I know these")]).toEqual([false, true, false]);
});
