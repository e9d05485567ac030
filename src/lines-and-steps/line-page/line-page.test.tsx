/*
 * Drives the line page as a user would, against a sample business with a server of its own. A test
 * signs in by role, opens a route, taps by label, and then checks the screen, the alerts or what
 * the server has stored. Much of it is about two things happening at once: a colleague changes the
 * record behind the open page, or an answer gets lost after the server has saved. Such changes
 * have to come after the page was opened, or the page would simply start out with them.
 */
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { AiPrice } from "@/records/ai-price";
import type { LineAttributes } from "@/records/lines";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";

const business = sampleBusiness();

/** An illuminated lightbox in three parts. */
const LIGHTBOX = "line-1042-2";
const A_FRAME = "line-1042-5";

/**
 * Reads the server's store and not the screen, so it tells what was really saved. It is undefined
 * once the line is removed.
 */
const line = (id: string) => business.server.store.find(entities, id);
/**
 * The merge goes one level deep: a `notes_for` given here takes the place of the whole old one, so
 * a test names each note that should still be there.
 */
const meanwhile = (id: string, attributes: LineAttributes) =>
  business.colleague(({ get, patch }) =>
    patch(entities, id, { attributes: { ...get(entities, id).attributes, ...attributes } }),
  );

test("a part names its line, and is edited and taken off like one", async () => {
  await business.signIn("office");
  await open(`/jobs/line?id=${LIGHTBOX}`);
  await tap(/^Acrylic face/);
  expect(screen.getByText(/^Part of Illuminated lightbox/)).toBeVisible();
  // The page asks for no neighbours when it shows a part, so the header has no buttons to step
  // with.
  expect(screen.queryByLabelText("Open the line below")).toBeNull();
  expect(screen.queryByText("Comments")).toBeNull();

  // The answer has to be ready before the tap, because the question comes up while the tap is
  // being dealt with.
  user.answers = ["Remove"];
  await tap("Remove this part");
  expect(alerts().at(-1)?.[1]).toMatch(/^"Acrylic face" comes off Illuminated lightbox .+ with its steps\./);
  expect(line("line-1042-2-2")).toBeUndefined();
  expect(screen.queryByLabelText(/^Acrylic face/)).toBeNull();
  // Another part of the same line: the page is back at the lightbox, with the removed part gone
  // from its list.
  expect(screen.getByLabelText(/^LED modules/)).toBeVisible();
});

test.each([
  ["from its job", "/jobs/job-1042?tab=items"],
  ["by a link", "/jobs"],
])("opened %s, a line shows how far it is together with its tabs", async (_from, before) => {
  await business.signIn("printer");
  await open(before);
  // Set only after the page before has opened, so that the slow answers are those for the line
  // itself.
  business.faults.set({ delay: 2000 });
  act(() => router.push(`/jobs/line?id=${A_FRAME}`));
  // Goes on in steps of 50 ms and stops at the first moment the tabs are there. The progress must
  // be on the screen at that same moment; if the test waited for everything to settle, progress
  // that came later and pushed the tabs down would pass as well.
  for (let waited = 0; waited < 5000 && !screen.queryByLabelText("Details"); waited += 50)
    await act(() => jest.advanceTimersByTimeAsync(50));
  expect(screen.getByLabelText(/steps done\.$/)).toBeVisible();
});

test("those who make things start at the steps, and a line that was taken off says so", async () => {
  await business.signIn("printer");
  await open(`/jobs/line?id=${LIGHTBOX}`);
  // The route names no tab, and a printer doesn't run jobs, so `shownTab` falls to the steps.
  expect(screen.getByLabelText("Steps")).toBeSelected();
  await open("/jobs/line?id=gone");
  expect(screen.getByText("This line isn't here any more")).toBeVisible();
});

test("what is being typed about a line stays when a colleague takes the line off", async () => {
  await business.signIn("office");
  await open("/jobs/line?id=line-1042-3");
  await type("What is it?", "Door vinyl, frosted");
  // The form has a change on it by now, so the page goes on with the record as it was opened,
  // though the next read no longer finds the line.
  business.colleague(({ remove }) => remove(entities, "line-1042-3"));
  await refreshReads();
  await settle();
  expect(screen.getByDisplayValue("Door vinyl, frosted")).toBeVisible();
  await tap("Save");
  // The line is gone from the server, so saving has to fail, and the text must outlast that
  // failure as well.
  expect(alerts().at(-1)?.[0]).toBe("That didn't save");
  expect(screen.getByDisplayValue("Door vinyl, frosted")).toBeVisible();
});

test("a copy opens in its line's place, and is taken off without a word about what was typed on it", async () => {
  await business.signIn("office");
  await open("/jobs/line?id=line-1042-3");
  await tap(/^Duplicate line/);
  // The copy is told from the job's other lines by the `new` in its id.
  const [copy] = business.server.store.list(entities, { parentId: "job-1042" }).filter(({ _id }) => /new/.test(_id));
  await type("What is it?", "Door vinyl");
  user.answers = ["Remove"];
  await tap("Remove line");
  // The whole list is compared, so a second question, about the unsaved "Door vinyl", would make
  // this fail.
  expect(alerts().map(([title]) => title)).toEqual(["Remove this line?"]);
  expect(line(copy?._id ?? "")).toBeUndefined();
  expect(line("line-1042-3")).toBeDefined();
  expect(screen.queryByLabelText("Save")).toBeNull();
});

test("a line is copied once by two taps, though the page has caught up with the first after its answer got lost", async () => {
  await business.signIn("office");
  await open(`/jobs/line?id=${A_FRAME}`);
  // The server makes the copy, but the page hears nothing of it. The read of the line fails too,
  // so the page can't find out by itself yet.
  business.faults.set({ fail: "drop after saving", paths: ["lines:duplicate", "entities:getDetail"] });
  await tap(/^Duplicate line/);
  await settle(5_000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  // Now the page catches up with the first copy before the second tap. That tap still has to count
  // as a repeat of the first.
  await act(async () => void refreshReads());
  await settle();
  await tap(/^Duplicate line/);
  // Two are the line itself and one copy; a third would mean that the second tap had copied again.
  expect(business.server.store.list(entities, { parentId: "job-1042", name: "A-frame" })).toHaveLength(2);
});

describe("the notes", () => {
  const notes = () => line("line-1042-1")?.attributes?.notes_for;

  test("for one role leave those alone that somebody else has written meanwhile", async () => {
    await business.signIn("printer");
    await open("/jobs/line?id=line-1042-1&tab=comments");
    await tap(/^Note for Printing: Colour match/);
    // Comes while the note is already open for editing. Saving must put in the one note and keep
    // `design`, which the open form has never seen.
    meanwhile("line-1042-1", { notes_for: { printing: "Colour match to the door", design: "Old logo" } });
    fireEvent.changeText(screen.getByDisplayValue("Colour match to the door"), "Match the window");
    await tap("Save");
    expect(notes()).toEqual({ printing: "Match the window", design: "Old logo" });

    user.answers = ["Remove"];
    // The page still shows "Match the window", so the removal would take away words that the user
    // hasn't read. It is refused once, and the second tap goes through with the new text on the
    // screen.
    meanwhile("line-1042-1", { notes_for: { printing: "Match both", design: "Old logo" } });
    await tap("Remove the note for Printing");
    expect(alerts().at(-1)?.[1]).toBe("This note has changed meanwhile. Look at it again.");
    expect(notes()).toMatchObject({ printing: "Match both" });
    await tap("Remove the note for Printing");
    expect(notes()).toEqual({ design: "Old logo" });
  });

  test("for the installers don't give way to an older one", async () => {
    await business.signIn("office");
    // The installers' note stands in both places here. `install_notes` wins, so "Two people" is
    // shown and "Alone" is hidden.
    meanwhile("line-1042-1", { install_notes: "Two people", notes_for: { install: "Alone", design: "Old logo" } });
    await open("/jobs/line?id=line-1042-1&tab=comments");
    await tap(/^Note for Install: Two people/);
    fireEvent.changeText(screen.getByDisplayValue("Two people"), "");
    expect(screen.getByLabelText("Save")).toBeDisabled();
    await tap("Cancel");
    user.answers = ["Remove"];
    await tap("Remove the note for Install");
    expect(screen.queryByLabelText(/^Note for Install/)).toBeNull();
    // Both places have to be cleared: if only `install_notes` went, "Alone" would come up as the
    // note for Install.
    expect(notes()).toEqual({ design: "Old logo" });
  });

  test("stay in reach while the roles can't be read, and those are read before one is picked", async () => {
    await business.signIn("office");
    business.faults.set({ fail: 503, paths: ["orgs:roles"] });
    await open("/jobs/line?id=line-1042-1&tab=comments");
    // Gives the read of the roles time to fail, while the notes of the line itself have to stay
    // readable.
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(screen.getByText("Keep the old brackets.")).toBeVisible();
    await tap("Add a note for a role");
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(alertTitles()).toEqual(["Couldn't load this"]);
    business.faults.set();
    await tap("Add a note for a role");
    // Printing already has a note on this line, so it isn't offered for a new one.
    expect(screen.queryByLabelText("Printing")).toBeNull();
    await tap("Install");
    expect(screen.getByText("The installer's link shows this note too.")).toBeVisible();
  });
});

test("an AI price is put on the line, and the form then shows it", async () => {
  const ai_price: AiPrice = { state: "done", total: 1100, confidence: "low", low: 900, high: 1300, why: "Two like it" };
  meanwhile("line-1042-3", { ai_price });
  await business.signIn("office");
  await open("/jobs/line?id=line-1042-3");
  expect(screen.getByText("Probably $900.00 to $1,300.00")).toBeVisible();
  // The price is saved but the first answer gets lost. The user must not be bothered with it: no
  // alert, and the form shows the new price.
  business.faults.set({ fail: "drop after saving", paths: ["aiPrices:use"], times: 1 });
  await tap("Use $1,100.00");
  await settle();
  expect(alerts()).toEqual([]);
  expect(screen.getByText("On the line. Change the unit price above to use your own.")).toBeVisible();
  // The AI price is for the whole line, the form's for one piece: 1100 over 4 pieces gives 275.
  expect(screen.getByLabelText("Unit price (ex GST)").props.value).toBe("275");
});

test("a price that a colleague has typed isn't replaced by an AI price from before", async () => {
  meanwhile("line-1042-3", { ai_price: { state: "done", total: 1100, confidence: "low" } });
  await business.signIn("office");
  await open("/jobs/line?id=line-1042-3");
  // Typed after the page was opened, 4 × 300 = 1200. The button still offers the 1100 from before,
  // and using it must leave the 1200 alone.
  meanwhile("line-1042-3", { unit_price: 300, line_total: 1200, price_source: "typed" });
  await tap("Use $1,100.00");
  expect(alerts().at(-1)?.[1]).toBe("The price has changed meanwhile. Look at it again.");
  expect(line("line-1042-3")?.attributes?.line_total).toBe(1200);
});

test("how a price was worked out is told on a tap", async () => {
  await business.signIn("office");
  await open("/jobs/line?id=line-1042-3");
  // The working is read only when somebody asks for it, so opening the page makes no such call.
  expect(business.calls("lines:priceWorking")).toEqual([]);
  await tap(/^Priced .+ How this price was worked out$/);
  expect(screen.getByText("What Zovri looks at, in order")).toBeVisible();
});
