import { addDays } from "date-fns/addDays";
import { nextMonday } from "date-fns/nextMonday";
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { openScreen } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { isWorkUnderWay } from "@/platform/work-under-way";
import { type Day, dayOf } from "@/records/time";
import { pickNext } from "@/testing/phone/date-dialog";
import { alerts, alertTitles, open, settle, tap, type, typeAndEnter, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { todos } from "../../../sample-server/areas/todos/tables";
import { askAs } from "../../../sample-server/ask-as";
import type { FaultSettings } from "../../../sample-server/engine/faults";

const business = sampleBusiness();

const kept = (typed: string) => business.server.store.list(todos).filter((todo) => todo.typed === typed);
const FIELD = "What needs doing";

describe("the office", () => {
  beforeEach(() => business.signIn("office"));

  test("“ring da” becomes a to-do for Dan, due tomorrow, on Dan's list", async () => {
    await open("/todos");
    fireEvent(screen.getByLabelText(FIELD), "focus");
    await type(FIELD, "ring da");
    await tap("Put in Dan Kowalski-Featherstonehaugh, On the team");
    expect(screen.getByLabelText(FIELD).props.value).toBe("ring Dan Kowalski-Featherstonehaugh ");
    await tap("Give it to Dan");
    await tap("No date");
    await tap("Tomorrow");
    await tap("Add", 2);
    expect(business.calls("todos:add")).toEqual([
      {
        text: "ring Dan Kowalski-Featherstonehaugh",
        people: ["installer"],
        channel: "phone",
        dueDay: dayOf(addDays(new Date(), 1)),
      },
    ]);
    expect(screen.getByLabelText(FIELD).props.value).toBe("");

    await tap("Everyone");
    await settle(3_000);
    expect(screen.getByLabelText("Ring Dan Kowalski-Featherstonehaugh, Tomorrow, Dan")).toBeVisible();
    const ofDan = await askAs("installer", business.server).read("todos:list", { view: "mine" });
    expect(ofDan.map(({ text }) => text)).toContain("Ring Dan Kowalski-Featherstonehaugh");

    business.faults.set({ fail: "drop after saving", paths: ["todos:untidy"] });
    await tap("Undo the tidy, back to “ring Dan Kowalski-Featherstonehaugh”");
    expect(screen.getByText("ring Dan Kowalski-Featherstonehaugh")).toBeVisible();
    expect(screen.queryByText("Tidied ·")).toBeNull();
    expect(alertTitles()).toEqual([]);
  });

  test.each([
    ["once the list was left", () => act(() => router.back())],
    ["on the next day", () => settle(8 * 60 * 60_000)],
  ])("%s, nothing is due when what never got any words was to be", async (_when, pass) => {
    await open("/more");
    const look = () => act(() => openScreen("/todos"));
    look();
    await settle();
    await tap("No date");
    await tap("Today");
    await pass();
    look();
    await settle();
    expect(screen.getByLabelText("No date")).toBeVisible();
  });

  test("adds a to-do once when its answer gets lost, and keeps what is typed meanwhile", async () => {
    await open("/todos");
    business.faults.set({ fail: "drop after saving", paths: ["todos:add"] });
    await typeAndEnter(FIELD, "Order tape");
    fireEvent.changeText(screen.getByLabelText(FIELD), "Sweep the floor");
    await settle(10_000);
    expect(kept("Order tape")).toHaveLength(1);
    expect(alertTitles()).toEqual([]);
    expect(screen.getByLabelText(FIELD).props.value).toBe("Sweep the floor");
  });

  test("a to-do that is typed on a job outlives a look at the job's other tabs, and is added once", async () => {
    const lookAway = async () => {
      await tap(/^Items/);
      await tap(/^Overview/);
    };
    await open("/jobs/job-1042");
    await type(FIELD, "Order tape");
    await lookAway();
    expect(screen.getByLabelText(FIELD).props.value).toBe("Order tape");

    business.faults.set({ delay: 5_000, paths: ["todos:add"] });
    await tap("Add");
    await lookAway();
    await tap("Add");
    await settle(10_000);
    expect(kept("Order tape")).toHaveLength(1);
    expect(screen.getByLabelText(FIELD).props.value).toBe("");

    business.faults.set({ fail: "drop after saving", paths: ["todos:add", "todos:list"] });
    await type(FIELD, "Sweep the floor");
    await tap("Add");
    await settle(10_000);
    expect(alertTitles()).toEqual(["That may not have saved"]);
    business.faults.set();
    await lookAway();
    await tap("Add");
    expect(kept("Sweep the floor")).toHaveLength(1);
    expect(screen.getByLabelText(FIELD).props.value).toBe("");
  });

  test("a to-do moved to another day keeps its time", async () => {
    const text = "Book the loading zone in Petersham Road";
    const [todo] = kept(text);
    await open(`/todo?id=${todo?._id}`);
    await tap(/^Today 2:30pm/);
    await tap("Tomorrow");
    expect(screen.getByLabelText(/^Tomorrow 2:30pm/)).toBeVisible();
    expect(kept(text)).toEqual([{ ...todo, dueDay: dayOf(addDays(new Date(), 1)) }]);

    await tap(/^Tomorrow 2:30pm/);
    await tap("No date");
    expect(screen.queryByLabelText("At a time")).toBeNull();
    expect(kept(text)[0]?.dueTime).toBeUndefined();
  });

  test("a to-do's new time leaves the day that a colleague has just given it, and says so where there is none", async () => {
    const text = "Book the loading zone in Petersham Road";
    const [todo] = kept(text);
    const colleagueSets = (dueDay?: Day) =>
      business.colleague(({ patch }) => patch(todos, todo?._id ?? "", { dueDay }));
    const monday = dayOf(nextMonday(new Date()));
    await open(`/todo?id=${todo?._id}`);
    colleagueSets(monday);
    pickNext(new Date("2031-03-06T16:00"));
    await tap("2:30 PM");
    expect(kept(text)).toEqual([{ ...todo, dueDay: monday, dueTime: "16:00" }]);

    colleagueSets();
    pickNext(new Date("2031-03-06T17:00"));
    await tap("4:00 PM");
    expect(alerts()).toEqual([["That didn't save", "It has no date any more. Give it one first."]]);
    expect(screen.getByLabelText(/^No date/)).toBeVisible();
  });

  test("of quick changes to when a to-do is due, none is lost", async () => {
    const text = "Book the loading zone in Petersham Road";
    const [todo] = kept(text);
    await open(`/todo?id=${todo?._id}`);
    business.faults.set({ delay: 2_000 });
    await tap(/^Today 2:30pm/);
    await tap("Tomorrow");
    fireEvent(screen.getByLabelText("At a time"), "valueChange", false);
    await tap(/^Tomorrow/);
    await tap(/^Next Monday/);
    await settle(10_000);
    expect(kept(text)).toEqual([{ ...todo, dueDay: dayOf(nextMonday(new Date())), dueTime: undefined }]);
  });

  test("words that are being changed are saved when the screen is left", async () => {
    await open("/todos");
    await tap(/^Ring Amira about the timer/);
    await type(FIELD, "Ring Amira today");
    await tap("Done");
    expect(kept("Ring Amira today")).toEqual([expect.objectContaining({ done: expect.anything() })]);
  });

  test("words that couldn't be saved stay, and are sent when the field is left again", async () => {
    const [todo] = kept("Test the new corflute from the other supplier");
    await open(`/todo?id=${todo?._id}`);
    business.faults.set({ fail: 503, times: 1, paths: ["todos:update"] });
    await type(FIELD, "Test the old corflute");
    fireEvent(screen.getByLabelText(FIELD), "blur");
    await settle(3_000);
    expect(alertTitles()).toEqual(["That didn't save"]);
    expect(screen.getByLabelText(FIELD).props.value).toBe("Test the old corflute");
    fireEvent(screen.getByLabelText(FIELD), "blur");
    await settle(3_000);
    expect(kept("Test the old corflute")).toHaveLength(1);
  });

  test("words that couldn't be saved when the screen was left stand there again when it's opened", async () => {
    const leave = async () => {
      await act(async () => router.back());
      await settle(10_000);
    };
    await open("/todos");
    await tap(/^Ring Amira about the timer/);
    await type(FIELD, "Ring Amira today");
    business.faults.set({ fail: "drop before saving", paths: ["todos:update"] });
    await leave();
    expect(alertTitles()).toEqual(["That may not have saved"]);
    business.faults.set();
    await tap(/^Ring Amira about the timer/);
    expect(screen.getByLabelText(FIELD).props.value).toBe("Ring Amira today");
    await leave();
    expect(kept("Ring Amira today")).toHaveLength(1);
  });

  test("words that were being changed when the sign-in ended don't stand there for whoever signs in next", async () => {
    const [todo] = kept("Test the new corflute from the other supplier");
    await open(`/todo?id=${todo?._id}`);
    await type(FIELD, "Test the old corflute");
    business.faults.set({ refuseTokens: true });
    await act(refreshReads);
    await settle(1_000);
    business.faults.set();
    await act(() => business.signIn("owner"));
    act(() => openScreen("/todo", { id: `${todo?._id}` }));
    await settle();
    expect(screen.getByLabelText(FIELD).props.value).toBe(todo?.typed);
  });

  test("a change whose answer got lost isn't called unsaved", async () => {
    const [todo] = kept("Test the new corflute from the other supplier");
    await open(`/todo?id=${todo?._id}`);
    business.faults.set({ fail: "drop after saving", paths: ["todos:update"] });
    await type(FIELD, "Test the new corflute");
    fireEvent(screen.getByLabelText(FIELD), "blur");
    await settle(3_000);
    await tap(/Who it's for$/);
    await tap(/^Dan Kowalski/);
    await settle(3_000);
    expect(kept("Test the new corflute")).toHaveLength(1);
    expect(business.calls("todos:update")).toHaveLength(2);
    expect(alertTitles()).toEqual([]);
  });

  test("whom a colleague has put on a to-do meanwhile stays on it", async () => {
    const text = "Test the new corflute from the other supplier";
    const [todo] = kept(text);
    await open(`/todo?id=${todo?._id}`);
    await tap(/Who it's for$/);
    const others = todo?.userIds ?? [];
    business.colleague(({ patch }) => patch(todos, todo?._id ?? "", { userIds: [...others, "hamish"] }));
    await tap(/^Dan Kowalski/);
    expect(kept(text)[0]?.userIds).toEqual([...others, "hamish", "installer"]);
  });

  test.each<[when: string, faults: FaultSettings, leave: () => void]>([
    ["once the user is elsewhere", { delay: 1000 }, () => openScreen("/jobs")],
    [
      "while its words were on their way",
      { fail: "drop before saving", paths: ["todos:update"], delay: 5000, slow: ["todos:update"] },
      () => fireEvent(screen.getByLabelText(FIELD), "blur"),
    ],
  ])("nothing is said or kept of what was typed on a to-do that was removed %s", async (_when, faults, leave) => {
    await open("/todos");
    await tap(/^Ring Amira about the timer/);
    await type(FIELD, "Ring Amira today");
    business.faults.set(faults);
    user.answers = ["Remove"];
    fireEvent.press(screen.getByLabelText("Remove this to-do"));
    act(leave);
    await settle(10_000);
    expect(alertTitles()).toEqual(["Remove this to-do?"]);
    expect(isWorkUnderWay()).toBe(false);
  });

  test("a removed to-do comes off the list, and its address says that it is gone", async () => {
    const [todo] = kept("Plan the team's lunch");
    await open(`/todo?id=${todo?._id}`);
    user.answers = ["Remove"];
    await tap("Remove this to-do");
    expect(kept("Plan the team's lunch")).toEqual([]);
    await open(`/todo?id=${todo?._id}`);
    expect(screen.getByText("That to-do isn't there any more")).toBeVisible();
  });
});

test("an installer ticks off a to-do on a job's page and puts it back from the list of what is done", async () => {
  await business.signIn("installer");
  const text = "Pack the long drill bits and the blue ladder";
  await open("/jobs/job-1042");
  expect(screen.getByText("To-dos  4  1 overdue")).toBeVisible();
  fireEvent.press(screen.getByLabelText(`Tick off: ${text}`));
  while (screen.queryByText(text)) await settle(5);
  // The next one has moved up to where the finger is.
  expect(screen.getByTestId("resting")).toBeTruthy();
  expect(kept(text)[0]?.done?.userId).toBe("installer");
  await settle();

  await open("/todos");
  await tap("Done");
  await tap(`Put back: ${text}`);
  expect(kept(text)[0]?.done).toBeUndefined();
});
