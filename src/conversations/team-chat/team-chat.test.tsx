import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { readMarks, teamMessages } from "../../../sample-server/areas/comments/team-chat/tables";

const business = sampleBusiness();
const BOX = "Message the team";
const POST = "comments:teamPost";

beforeEach(() => business.signIn("office"));

const typed = () => screen.getByLabelText(BOX).props.value;
const said = () =>
  business.server.store
    .list(teamMessages, { userId: "office" })
    .filter(({ clientId }) => clientId)
    .map(({ body }) => body);

async function sends(text: string) {
  await type(BOX, text);
  await tap("Send");
}

test("channels and job chats tell what is new, until they are read", async () => {
  const app = await open("/team-chat");
  expect(screen.getByLabelText("# Utes")).toBeVisible();
  expect(screen.getByLabelText(/^JP1044 · Patrol flags and beach signs/)).toBeVisible();
  await tap(/^# General, Everybody, about anything, 3 unread$/);
  expect(app.getPathnameWithParams()).toBe("/chat/room?channel=general");
  const newest = business.server.store.list(teamMessages, { room: "channel:general" }).at(-1);
  expect(business.server.store.find(readMarks, "office in channel:general")?.at).toBe(newest?.at);
});

test("a message that can't be loaded yet isn't marked as read with the old copy of its room", async () => {
  await open("/team-chat");
  await tap(/^# General/);
  await act(async () => router.back());
  business.colleague(({ add }) =>
    add(teamMessages, {
      room: "channel:general",
      userId: "owner",
      body: "Stop the press!",
      at: Date.now(),
      reactions: [],
    }),
  );
  business.faults.set({ fail: 503, paths: ["comments:teamMessages"] });
  await tap(/^# General/);
  await settle(10_000);
  const readTo = () => business.server.store.find(readMarks, "office in channel:general")?.at ?? 0;
  const newest = () => business.server.store.list(teamMessages, { room: "channel:general" }).at(-1)?.at;
  expect(readTo()).toBeLessThan(Number(newest()));
  business.faults.set();
  await settle(5_000);
  expect(screen.getByText("Stop the press!")).toBeVisible();
  expect(readTo()).toBe(newest());
});

test("a room shows names for marks, and a money card without an empty bubble", async () => {
  await open("/chat/room?channel=general");
  expect(
    screen.getByText("Patrol flags and beach signs is approved. @Mei Tanaka can start on the flags."),
  ).toBeVisible();
  // Else a phone calls it a link.
  expect(screen.getByText("Message deleted")).toHaveProp("accessibilityRole", "text");
  expect(screen.queryByText("Wrong room, sorry")).toBeNull();
});

test("what was read of a room stays without signal, and so does what is typed", async () => {
  await open("/chat/room?channel=general");
  await type(BOX, "On my way");
  business.faults.set({ fail: "drop before saving" });
  await settle(30_000);
  expect(screen.getByText(/is approved\. @Mei Tanaka can start on the flags/)).toBeVisible();
  expect(screen.queryByText("Couldn't load this")).toBeNull();
  expect(typed()).toBe("On my way");
});

test("somebody named is offered as a tag, and told", async () => {
  await open("/chat/room?jobId=job-1044");
  await type(BOX, "Tom asks mei and Lachlan");
  await settle(500);
  expect(screen.getByText("Tag Mei? They'll be told.")).toBeVisible();
  await tap("Tag Mei");
  await tap("Send");
  expect([said(), typed()]).toEqual([["Tom asks <@printer> and Lachlan"], ""]);

  await type(BOX, "Thanks mei");
  await settle(500);
  await tap("No thanks, don't tag");
  await type(BOX, "Thanks mei, again");
  await settle(500);
  expect(screen.queryByText(/They'll be told/)).toBeNull();
});

describe("a message without an answer", () => {
  beforeEach(() => open("/chat/room?jobId=job-1044"));

  test("isn't said twice when it did arrive", async () => {
    business.faults.set({ fail: "drop after saving", paths: [POST], times: 1 });
    await sends("On my way");
    expect([said(), typed(), alertTitles()]).toEqual([["On my way"], "", []]);
  });

  test("stands once, however often it is sent and whatever is added to it", async () => {
    business.faults.set({ fail: "drop after saving", paths: [POST, "comments:teamMessages"] });
    await sends("On my way");
    await settle(10_000);
    expect(typed()).toBe("On my way");
    await tap("Send");
    await settle(10_000);
    await type(BOX, "On my way\nwith the ladder");
    business.faults.set();
    await tap("Send");
    expect([said(), typed()]).toEqual([["On my way", "with the ladder"], ""]);
  });

  test("leaves a correction whole when it did arrive, and says so", async () => {
    business.faults.set({ fail: "drop after saving", paths: [POST, "comments:teamMessages"] });
    await sends("We need 10");
    await settle(10_000);
    await type(BOX, "We need 100");
    business.faults.set();
    await tap("Send");
    expect([said(), typed()]).toEqual([["We need 10"], "We need 100"]);
    expect(alertTitles().at(-1)).toBe("The first one did go out");
    await tap("Send");
    expect([said(), typed()]).toEqual([["We need 10", "We need 100"], ""]);
  });
});

test("a message leaves the composer once it is saved, and what is typed below it meanwhile stays", async () => {
  await open("/chat/room?jobId=job-1044");
  business.faults.set({ delay: 1_000 });
  await sends("On my way");
  expect([said(), typed()]).toEqual([[], "On my way"]);
  await type(BOX, "On my way\nWith the ladder");
  await settle(1_000);
  expect([said(), typed()]).toEqual([["On my way"], "With the ladder"]);
});

test("a message that fails after its room was left waits there, with whom it names", async () => {
  await open("/chat/room?jobId=job-1044");
  await tap("Mention someone");
  await tap(/^Mei Tanaka/);
  business.faults.set({ fail: "drop before saving", paths: [POST], delay: 1_000 });
  await tap("Send");
  act(() => router.replace("/todos"));
  await settle(5_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  business.faults.set();
  act(() => router.push("/chat/room?jobId=job-1044"));
  await settle();
  await tap("Send");
  expect(said()).toEqual(["<@printer>"]);
});

test("whoever leaves a room and comes back while a message is on its way finds it there, and sends it once", async () => {
  await open("/chat/room?jobId=job-1044");
  business.faults.set({ delay: 3_000, paths: [POST] });
  await sends("On my way");
  act(() => router.replace("/todos"));
  await settle();
  act(() => router.push("/chat/room?jobId=job-1044"));
  await settle();
  expect([said(), typed()]).toEqual([[], "On my way"]);
  await tap("Send");
  await settle(7_000);
  expect([said(), typed(), alertTitles()]).toEqual([["On my way"], "", []]);
});

test("what is typed below a message on its way is still there for whoever looks something up, and stays", async () => {
  await open("/chat/room?jobId=job-1044");
  business.faults.set({ delay: 3_000, paths: [POST] });
  await sends("On my way");
  await type(BOX, "On my way\nWith the");
  act(() => router.replace("/todos"));
  await settle();
  act(() => router.push("/chat/room?jobId=job-1044"));
  await settle();
  expect(typed()).toBe("On my way\nWith the");
  await settle(7_000);
  expect([said(), typed()]).toEqual([["On my way"], "With the"]);
});

test("on slow signal another message is held while the first reaction is still being saved", async () => {
  await open("/chat/room?jobId=job-1044");
  await sends("On my way");
  await sends("There now");
  business.faults.set({ delay: 4_000, paths: ["comments:teamReact"] });
  for (const words of ["On my way", "There now"]) {
    fireEvent(screen.getByText(words), "longPress");
    await settle();
    await tap("React 👀");
  }
  await settle(4_000);
  expect(screen.getAllByText(/^👀 1/)).toHaveLength(2);
});

test("a message gets a reaction, and its author can delete it", async () => {
  await open("/chat/room?jobId=job-1044");
  await sends("Wrong room");
  fireEvent(screen.getByText("Wrong room"), "longPress");
  await settle();
  await tap("React 👀");
  expect(screen.getByText(/^👀 1/)).toBeVisible();
  fireEvent(screen.getByText("Wrong room"), "longPress");
  await settle();
  await tap("Delete message");
  expect(screen.queryByText("Wrong room")).toBeNull();
  expect(screen.getByText("Message deleted")).toBeVisible();
});
