import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";
import { chatMessages, chats } from "../../../sample-server/areas/chats/tables";

const business = sampleBusiness();
const BOX = "Write a message";
const SEND = "chats:send";

beforeEach(() => business.signIn("office"));

const typed = () => screen.getByLabelText(BOX).props.value;
const said = (chatId: string) =>
  business.server.store
    .list(chatMessages, { chatId })
    .map(({ body }) => body)
    .slice(2);

async function sends(text: string) {
  await type(BOX, text);
  await tap("Send");
}

test("a chat starts with its first message, once", async () => {
  const app = await open("/chats");
  expect(screen.getByLabelText(/^New chat, .*3 people/)).toBeVisible();
  const before = business.server.store.list(chats, {}).length;
  business.faults.set({ fail: "drop after saving", paths: ["chats:start"], times: 1 });
  await type("Start a new chat", " Which paint for the van? ");
  await tap("Start chat");
  await settle(2_000);
  expect(app.getPathname()).toMatch(/^\/chats\/.+/);
  expect(screen.getByText("Which paint for the van?")).toBeVisible();
  expect([business.server.store.list(chats, {}).length - before, alertTitles()]).toEqual([1, []]);
});

test("the words for a new chat wait for whoever has left, also when the server refuses them later", async () => {
  await open("/todos");
  const openChats = async () => {
    act(() => router.push("/chats"));
    await settle();
    return screen.getByLabelText("Start a new chat").props.value;
  };
  expect(await openChats()).toBe("");
  await type("Start a new chat", "Which paint for the van?");
  business.faults.set({ delay: 1_000, fail: 503, paths: ["chats:start"] });
  await tap("Start chat");
  act(() => router.back());
  await settle();
  expect(await openChats()).toBe("Which paint for the van?");
  expect(screen.getByLabelText("Start chat")).toBeBusy();
  await settle(2_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByLabelText("Start a new chat").props.value).toBe("Which paint for the van?");
  expect(screen.getByLabelText("Start chat")).not.toBeBusy();
});

test("a first message that was corrected after it did arrive stays whole", async () => {
  const app = await open("/chats");
  const begun = () => business.server.store.list(chats, {}).length;
  const before = begun();
  business.faults.set({ fail: "drop after saving", paths: ["chats:start", "chats:get"] });
  await type("Start a new chat", "We need 10");
  await tap("Start chat");
  await settle(10_000);
  await type("Start a new chat", "We need 100");
  business.faults.set();
  await tap("Start chat");
  expect(alertTitles().at(-1)).toBe("The first one did go out");
  expect(screen.getByLabelText("Start a new chat").props.value).toBe("We need 100");
  expect([begun() - before, app.getPathname()]).toEqual([1, "/chats"]);
});

test("a chat that was started elsewhere meanwhile isn't taken for one without an answer", async () => {
  const app = await open("/chats");
  business.faults.set({ fail: "drop before saving", paths: ["chats:start"], delay: 1_000 });
  await type("Start a new chat", "Which paint for the van?");
  await tap("Start chat");
  await settle(300);
  business.colleague(({ add }) => {
    const { _id: chatId } = add(chats, { title: "From the tablet", ownerId: "office", startedAt: Date.now() });
    add(chatMessages, { chatId, authorId: "office", body: "Who has the ladder?", at: Date.now() });
  });
  await settle(5_000);
  expect([app.getPathname(), alertTitles()]).toEqual(["/chats", ["That didn't save"]]);
  expect(screen.getByLabelText("Start a new chat").props.value).toBe("Which paint for the van?");
});

describe("a message without an answer", () => {
  beforeEach(() => open("/chats/chat-summit"));

  test("isn't said twice when it did arrive", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SEND], times: 1 });
    await sends("On my way");
    expect([said("chat-summit"), typed(), alertTitles()]).toEqual([["On my way"], "", []]);
  });

  test("stands once, and what was typed since comes back with the chat", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SEND, "chats:get"] });
    await sends("On my way");
    await type(BOX, "with the ladder");
    await settle(20_000);
    // What stood there is old by now, and nothing can be said to it.
    expect([screen.queryByText("Couldn't load this"), screen.queryByLabelText(BOX)]).toEqual([expect.anything(), null]);
    business.faults.set();
    await settle(10_000);
    expect([said("chat-summit"), typed()]).toEqual([["On my way"], "with the ladder"]);
    await tap("Send");
    expect([said("chat-summit"), typed()]).toEqual([["On my way", "with the ladder"], ""]);
  });

  test("leaves a correction whole when it did arrive, and says so", async () => {
    business.faults.set({ fail: "drop before saving", paths: [SEND] });
    await sends("We need 10");
    await type(BOX, "We need 100");
    business.faults.set();
    // What stands between had kept it, and hands it on late.
    const late = { chatId: "chat-summit", authorId: "office", body: "We need 10" };
    business.colleague(({ add }) => add(chatMessages, { ...late, at: Date.now() }));
    await tap("Send");
    expect([said("chat-summit"), typed()]).toEqual([["We need 10"], "We need 100"]);
    expect(alertTitles().at(-1)).toBe("The first one did go out");
    await tap("Send");
    expect([said("chat-summit"), typed()]).toEqual([["We need 10", "We need 100"], ""]);
  });

  test("stands before what was typed since", async () => {
    business.faults.set({ fail: "drop before saving", paths: [SEND], delay: 1_000 });
    await sends("First");
    await type(BOX, "Second");
    await settle(5_000);
    expect([said("chat-summit"), typed(), alertTitles()]).toEqual([[], "First\nSecond", ["That didn't save"]]);
  });
});

test("a message that fails after its chat was left waits there", async () => {
  await open("/chats");
  await tap(/^Awning over the café door/);
  business.faults.set({ fail: "drop before saving", paths: [SEND], delay: 1_000 });
  await type(BOX, "Any news?");
  fireEvent.press(screen.getByLabelText("Send"));
  act(() => router.back());
  await settle(5_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  business.faults.set();
  await settle(6 * 60_000);
  await tap(/^Awning over the café door/);
  expect(typed()).toBe("Any news?");
});

test("words that aren't sent yet are still there for whoever looks something up", async () => {
  await open("/chats");
  await tap(/^Awning over the café door/);
  await type(BOX, "The awning on");
  act(() => router.back());
  await settle();
  await tap(/^Awning over the café door/);
  expect([typed(), said("chat-awning")]).toEqual(["The awning on", []]);
});

test("a message on its way is still seen by whoever leaves its chat and comes back", async () => {
  await open("/chats");
  await tap(/^Awning over the café door/);
  business.faults.set({ delay: 3_000, paths: [SEND] });
  await type(BOX, "Any news?");
  fireEvent.press(screen.getByLabelText("Send"));
  act(() => router.back());
  await settle();
  await tap(/^Awning over the café door/);
  expect(screen.getAllByText("Any news?")).toHaveLength(1);
  await settle(5_000);
  expect(screen.getAllByText("Any news?")).toHaveLength(1);
});

test("a picture goes into the files of the chat's job, once", async () => {
  const jobFiles = () => business.server.store.list(storedFiles, { entityId: "job-1042" }).length;
  const before = jobFiles();
  await open("/chats/chat-awning");
  await sends("Draw me a picture of a café sign");
  await settle(20_000);
  business.faults.set({ fail: "drop after saving", paths: ["chats:addFileToJob"], times: 1 });
  user.answers = ["Add to job"];
  await tap(/Use as artwork, add to a job or open/);
  await tap(/^Add to job/);
  await tap(/This chat's job$/);
  await settle(2_000);
  expect(alertTitles()).toEqual(["Add to job", "Added to the job"]);
  expect(jobFiles() - before).toBe(1);

  // The server may refuse to tell what the job has.
  business.faults.set({ fail: 403, paths: ["artworkFiles:forEntity"] });
  for (const label of [/Use as artwork, add to a job or open/, /^Add to job/, /This chat's job$/]) await tap(label);
  expect(jobFiles() - before).toBe(2);
});

test("a picture becomes the artwork of a line, or goes into the files of a job without lines", async () => {
  await open("/chats/chat-awning");
  await sends("Draw me a picture of a café sign");
  await settle(20_000);
  user.answers = ["Use as artwork", "Add to the job's files"];
  const use = /Use as artwork, add to a job or open/;
  for (const label of [use, /^Use as artwork/, /This chat's job$/, "Fascia sign"]) await tap(label);
  for (const label of [use, /^Use as artwork/, /Signs for a wedding/]) await tap(label);
  expect(alertTitles()).toEqual(["Use as artwork", "Used as artwork", "This job has no lines yet", "Added to the job"]);
});

test("files are copied to a job one beside the other, each of them once", async () => {
  const files = ["Sketch.pdf", "Logo.pdf"].map((name) => ({ fileId: name, name, url: "", mimeType: "" }));
  business.colleague(({ list, patch }) => {
    for (const { _id } of list(chatMessages, { chatId: "chat-awning" }).slice(0, 1))
      patch(chatMessages, _id, { files });
  });
  await open("/chats/chat-awning");
  business.faults.set({ fail: "silence", paths: ["chats:addFileToJob"] });
  user.answers = ["Add to job"];
  for (const name of ["Sketch.pdf", "Logo.pdf", "Logo.pdf"])
    for (const label of [new RegExp(`^${name}. Open`), /^Add to job/, /This chat's job$/]) await tap(label);
  expect(business.calls("chats:addFileToJob").map(({ fileId }) => fileId)).toEqual(["Sketch.pdf", "Logo.pdf"]);
  expect(alerts().at(-1)?.[1]).toMatch(/^“Logo.pdf” is still being copied there/);
});

test("a photo for a message that didn't go up is tried again, and those behind it go with it", async () => {
  const names = ["Gate.jpg", "Fence.jpg"];
  photoPicker.picks = names.map((fileName) => ({ uri: `file:///cache/${fileName}`, fileName, width: 30, height: 40 }));
  for (const name of names) phoneFiles.set(`file:///cache/${name}`, "a photo");
  await open("/chats");
  await tap(/^Awning over the café door/);
  business.faults.set({ fail: 503, paths: ["assistantFiles:uploadIntent"], times: 1 });
  user.answers = ["Try again"];
  await tap("Add a photo, a file or a job");
  await tap(/^Choose photos/);
  await settle(1_000);
  expect(alerts()).toEqual([
    ["That didn't save", expect.stringMatching(/^2 files haven't gone up to your message yet\./)],
  ]);
  for (const name of names) expect(screen.getByLabelText(`Don't send ${name}`)).toBeVisible();
});

test("a job is named in a message", async () => {
  await open("/chats/chat-summit");
  await tap("Add a photo, a file or a job");
  await tap("Name a job");
  await tap(/Patrol flags and beach signs/);
  await tap("Send");
  expect(said("chat-summit")).toEqual([
    expect.stringMatching(/^\[\[project:job-1044\|.*Patrol flags and beach signs\]\]$/),
  ]);
});

test("who leaves a chat is out of it, also when no answer tells so", async () => {
  const app = await open("/chats");
  await tap(/^New chat, Tevita/);
  business.faults.set({ fail: "drop after saving", paths: ["chats:removePerson"], times: 1 });
  user.answers = ["Leave"];
  await tap("More for this chat");
  await tap("Leave chat");
  await settle(5_000);
  expect([app.getPathname(), alertTitles()]).toEqual(["/chats", ["Leave this chat?"]]);
  expect(screen.queryByLabelText(/^New chat, Tevita/)).toBeNull();
});

test("who is taken out of a chat no longer sees it, and goes on writing when they are back", async () => {
  await open("/chats/chat-summit");
  await type(BOX, "I could");
  const takePart = (peopleIds: string[]) =>
    business.colleague(({ patch }) => patch(chats, "chat-summit", { peopleIds }));
  takePart(["thuha"]);
  await settle(10_000);
  expect([screen.getByText("Couldn't load this"), screen.queryByLabelText(BOX)]).toEqual([expect.anything(), null]);
  takePart(["thuha", "office"]);
  await settle(10_000);
  expect(typed()).toBe("I could");
});

test("an archived chat can be read and brought back", async () => {
  await open("/chats/chat-empty");
  expect(screen.queryByLabelText(BOX)).toBeNull();
  await tap("Bring back");
  expect(screen.getByLabelText(BOX)).toBeVisible();
});

test("people are added at once; who started the chat stays in it", async () => {
  await open("/chats/people?id=chat-summit");
  expect(screen.getByLabelText(/Started this chat, In this chat/)).toBeVisible();
  expect(screen.queryByRole("button", { name: /Started this chat/ })).toBeNull();
  const names = () =>
    screen.getAllByLabelText(/ this chat$/).map(({ props }) => props.accessibilityLabel.split(",")[0]);
  const before = names();
  await tap(/^Tevita.*Not in this chat$/);
  expect(screen.getByLabelText(/^Tevita.*, In this chat$/)).toBeVisible();
  // The next tap lands on whoever stood there.
  expect(names()).toEqual(before);
});
