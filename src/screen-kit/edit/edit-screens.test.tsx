/*
 * Runs the edit screens in the rendered app against a sample business and compares what the user
 * sees with the calls that went out and what the store then holds. A test signs in and opens a
 * screen, then sets up faults, answers to alerts or a colleague's change before the tap that is to
 * meet them. Some cases go in through the app's own buttons, others call `editField` or `editDate`
 * directly, which lets them choose the old value freely. Most of the cases are about saves that
 * fail, lose their answer or collide with other changes.
 */
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import type { CallPath } from "@/server-calls/all-calls";
import { pickNext } from "@/testing/phone/date-dialog";
import { alert, alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { editDate } from "./edit-date";
import { editField } from "./edit-field";

const business = sampleBusiness();
/**
 * Set anew by the tests that ask for the path afterwards, so it has to be assigned before
 * `getPathname` is used.
 */
let app: Awaited<ReturnType<typeof open>>;

async function openJob(as: Parameters<typeof business.signIn>[0] = "office") {
  await business.signIn(as);
  app = await open("/jobs/job-1042");
}

/**
 * Reads the store itself, so it tells what has been saved even where the screen shows something
 * else.
 */
const job = (id = "job-1042") => business.server.store.find(entities, id);

/**
 * The given value counts as the old text, whatever the job holds. As `same` goes along too, a
 * changed text can also lead to an offer for other jobs that hold the old one.
 */
const changeAttribute = (key: string, value: string) =>
  act(async () =>
    editField({
      title: "Change it",
      label: "The text",
      value,
      path: "entities:update",
      args: { entityId: "job-1042", userEdit: true },
      key: `attributes.${key}`,
      same: { place: "field", exceptId: "job-1042", key, label: "Installer" },
    }),
  );

describe("one value", () => {
  test("is saved once, and what was typed stays after a failure", async () => {
    await openJob();
    fireEvent.press(screen.getByText("Brightwater Cafe: new shopfront"));
    await type("Name", "Brightwater, stage 2");
    business.faults.set({ fail: 503, paths: ["entities:update"] });
    await tap("Save");
    expect(alert).toHaveBeenCalledWith("That didn't save", expect.any(String), expect.anything(), expect.anything());
    expect(screen.getByLabelText("Name").props.value).toBe("Brightwater, stage 2");

    business.faults.set();
    await tap("Save", 2);
    expect(app.getPathname()).toBe("/jobs/job-1042");
    expect(screen.getByText("Brightwater, stage 2")).toBeVisible();
    // One call is the save that failed with 503, the other the one that went through, so the
    // second round of saving has added just one.
    expect(business.calls("entities:update")).toHaveLength(2);
  });

  test("doesn't take the place of what a colleague has written meanwhile without a question", async () => {
    const NOTES = "Anything the team should know about this job";
    await openJob();
    await tap(/^Notes/);
    // Writes behind the open screen, which still knows the notes as they were when it opened.
    const colleagueWrites = (notes: string) =>
      business.colleague(({ patch }) => patch(entities, "job-1042", { notes }));
    colleagueWrites("Gate code 4711");
    await type(NOTES, "Bring the ladder");
    await tap("Save");
    // No answer is lined up here, so the save stops at the question and the colleague's text has
    // to stay on the job.
    expect(alerts().at(-1)).toEqual(["This has changed meanwhile", expect.stringContaining("Gate code 4711")]);
    expect(job()?.notes).toBe("Gate code 4711");

    // The colleague's words have been shown in the question and count as known, so this save may
    // replace them without asking again.
    await type(NOTES, "Gate code 4711. Bring the ladder");
    business.faults.set({ fail: "drop after saving", paths: ["entities:update", "entities:getDetail"] });
    await tap("Save");
    await settle(5000);
    business.faults.set();
    // What stands there now is the user's own.
    await type(NOTES, "Gate code 4711. Bring the tall ladder");
    // The text sent before was added to the known ones ahead of its call, so finding it on the job
    // raises no question although its answer was lost.
    await tap("Save");
    expect(job()?.notes).toBe("Gate code 4711. Bring the tall ladder");
    expect(alertTitles().filter((title) => title === "This has changed meanwhile")).toHaveLength(1);
  });

  test("is told as saved when only the answer got lost", async () => {
    await openJob();
    await changeAttribute("customer_po", "BW-1");
    await type("The text", "BW-2");
    business.faults.set({ fail: "drop after saving", paths: ["entities:update"] });
    await tap("Save");
    // Back on the job without an alert: for the user this looks like any other save.
    expect([app.getPathname(), alertTitles()]).toEqual(["/jobs/job-1042", []]);
  });

  // These calls aren't `entities:update`, so they take the other way through `saveEdited`: after a
  // lost answer the record named in `record` is read again and compared with what was sent.
  test.each<[address: string, button: RegExp, field: string, text: string, path: CallPath]>([
    ["/purchases/purchase-1", /^Note/, "Note for the supplier", "Ring first", "purchases:update"],
    ["/processes/process-latex", /^Edit how we do it/, "Steps, settings, what to check", "Clean", "processes:save"],
    ["/quotes-settings", /^Next job number/, "The number the next new job gets", "2000", "numbers:setNext"],
  ])("is told as saved from %s, too, when only the answer got lost", async (address, button, field, text, path) => {
    await business.signIn("owner");
    app = await open(address);
    await tap(button);
    await type(field, text);
    business.faults.set({ fail: "drop after saving", paths: [path] });
    await tap("Save");
    await settle(1000);
    // The single call shows that the value was found on its record and not sent a second time.
    expect([app.getPathname(), alertTitles(), business.calls(path).length]).toEqual([address, [], 1]);
  });

  test("arrives on the edit screen as it is, and goes back so", async () => {
    await openJob();
    // Holds what an address could change on the way: decoding once too often would turn "%20" into
    // a space, and a bare "&" or "+" could split or alter the text.
    const link = "https://permits.example/My%20permit?a=1&b=2 +3\nsecond line";
    await changeAttribute("council_permit_link", link);
    const field = screen.getByLabelText("The text");
    // `changeAttribute` doesn't ask for several lines; `editField` turns them on because the value
    // has a line break.
    expect(field.props).toMatchObject({ value: link, multiline: true });
    await tap("Save");
    expect(job()?.attributes?.council_permit_link).toBe(link);
  });

  test("is typed on the keyboard that it needs", async () => {
    await business.signIn("office");
    await open("/contacts/company-brightwater");
    // Takes either label, so the test doesn't depend on whether the sample company already has a
    // phone number.
    await tap(/^(Change phone|Phone, add)$/);
    expect(screen.getByLabelText("Phone").props.keyboardType).toBe("phone-pad");
    act(() => router.back());
    await tap(/^(Change email|Email, add)$/);
    expect(screen.getByLabelText("Email").props).toMatchObject({
      keyboardType: "email-address",
      autoCapitalize: "none",
      autoCorrect: false,
    });
  });

  test("isn't lost by going back: that waits for the save, and asks before what was typed goes", async () => {
    await openJob();
    await changeAttribute("customer_po", "BW-1");
    const goBack = async () => {
      act(() => router.back());
      await settle();
    };
    await type("The text", "BW-2");
    business.faults.set({ delay: 2000, fail: 503, paths: ["entities:update"] });
    // Pressed without waiting for the outcome, so that going back falls into the two seconds that
    // the save takes.
    fireEvent.press(screen.getByLabelText("Save"));
    await goBack();
    await settle(1000);
    // The failure is the only alert: going back during the save neither left the screen nor asked
    // about unsaved text.
    expect(alertTitles()).toEqual(["That didn't save"]);
    expect(screen.getByLabelText("The text").props.value).toBe("BW-2");

    // No save is under way now and "BW-2" still differs from "BW-1", so going back asks. Without
    // an answer the screen stays.
    await goBack();
    expect(alertTitles().at(-1)).toBe("Leave without saving?");
    expect(screen.getByLabelText("The text")).toBeVisible();
    user.answers = ["Leave it"];
    await goBack();
    expect(app.getPathname()).toBe("/jobs/job-1042");
  });

  test("is for the office to change when the role may not", async () => {
    await openJob("installer");
    // Opens the screen directly, so the refusal has to come from the edit screen itself and not
    // from a missing button on the job.
    await changeAttribute("customer_po", "BW-1");
    await settle();
    expect(screen.getByText("Ask the office to change this")).toBeVisible();
    expect(screen.queryByLabelText("Save")).toBeNull();
    await tap("Back");
    expect(app.getPathname()).toBe("/jobs/job-1042");
  });

  test("can be changed on the records that repeat it", async () => {
    await openJob();
    // Has to be lined up before Save, because the question follows the save of the job itself.
    user.answers = ["Change all 2"];
    // Only the change of the other jobs loses its answer, and "Changed" must still be told.
    business.faults.set({ fail: "drop after saving", paths: ["sameNames:change"] });
    await changeAttribute("installer", "Skyhook Rigging");
    await type("The text", "Skyhook");
    await tap("Save");
    expect(alerts()).toEqual([
      ["Change the 2 other jobs with installer “Skyhook Rigging” too?", expect.stringContaining("Hoarding, Miller")],
      ["Changed", "2 more jobs read Skyhook."],
    ]);
    // The first job was changed by its own save, the other two by `sameNames:change`. `exceptId`
    // keeps the first out of the count, hence "2 other jobs".
    expect(["job-1042", "job-1043", "job-1045"].map((id) => job(id)?.attributes?.installer)).toEqual(
      Array(3).fill("Skyhook"),
    );
    expect(app.getPathname()).toBe("/jobs/job-1042");
  });
});

describe("one date", () => {
  // Takes both forms that a date may have on a record, milliseconds or a text.
  const openDate = (value?: number | string) =>
    act(async () => editDate({ title: "Due date", entityId: "job-1042", key: "due_date", value }));

  test("is picked in the phone's calendar and kept as 9 o'clock", async () => {
    await openJob();
    // Months count from 0 in `Date`, so 2 is March and the 3 below is April.
    await openDate(new Date(2025, 2, 6, 9).getTime());
    pickNext(new Date(2025, 3, 17, 12));
    await tap("Thursday 6 March 2025");
    await tap("Thursday 17 April 2025");
    await tap("Save", 2);
    // The calendar gave 12 o'clock, yet 9 o'clock of that day is sent, and in one call.
    expect(business.calls("entities:update")).toEqual([
      { entityId: "job-1042", attributes: { due_date: new Date(2025, 3, 17, 9).getTime() }, userEdit: true },
    ]);
    expect(app.getPathname()).toBe("/jobs/job-1042");
  });

  test("is cleared after a question", async () => {
    await openJob();
    await openDate("2025-03-06");
    expect(screen.getByLabelText("Thursday 6 March 2025")).toBeVisible();
    await tap("Clear the date");
    // The first tap only asks; without an answer nothing may go out.
    expect(business.calls("entities:update")).toEqual([]);
    user.answers = ["Clear"];
    await tap("Clear the date");
    // Clearing takes the attribute off the job rather than leaving an empty value there.
    expect(job()?.attributes).not.toHaveProperty("due_date");
  });

  // There is no month 13, and `undefined` reaches the sheet as an empty text; neither gives a day
  // to start on.
  test.each(["2025-13-01", undefined])("starts on today when it holds %p", async (value) => {
    jest.setSystemTime(new Date(2025, 2, 5, 16));
    await openJob();
    await openDate(value);
    expect(screen.getByLabelText("Wednesday 5 March 2025")).toBeVisible();
    // A text that is no date can still be cleared, so the button is there for "2025-13-01" and
    // missing only without a value.
    expect(screen.queryByLabelText("Clear the date") !== null).toBe(value !== undefined);
  });
});

describe("a job's stage", () => {
  test("takes the lines along", async () => {
    await openJob();
    await tap("Stage: In progress, change");
    await tap("To invoice");
    // "All done" is chosen beforehand; the test picks "Printed" instead.
    expect(screen.getByLabelText("All done")).toBeSelected();
    await tap("Printed");
    expect(job()?.stage).toBe("to_invoice");
    // The pattern fixes the 14 lines of the job but takes any single digit for those that moved.
    expect(alert).toHaveBeenCalledWith(
      "Lines moved along",
      expect.stringMatching(/^\d of 14 lines moved along\.$/),
      expect.anything(),
      expect.anything(),
    );
  });

  test("changes without a question about the lines before the work has begun, and stays when it is picked again", async () => {
    await openJob();
    await tap("Stage: In progress, change");
    await tap("In progress");
    // Picking the stage that the job already has must not send a call.
    expect(business.calls("jobs:act")).toEqual([]);
    await tap("Stage: In progress, change");
    await tap("Quote sent");
    expect(screen.getByLabelText("Stage: Quote sent, change")).toBeVisible();
    expect(screen.queryByText("Move the lines along too?")).toBeNull();
  });

  test("is only shown to who doesn't run jobs", async () => {
    await openJob("installer");
    // The label lacks ", change" here, so the name read out doesn't promise a change either.
    expect(screen.getByLabelText("Stage: In progress")).toBeDisabled();
  });
});
