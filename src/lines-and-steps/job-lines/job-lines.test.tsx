/*
 * Runs the items tab of a sample job against a sample server, as the office and as a printer. Each
 * test signs in, opens the tab, taps by the labels a user would hear, and then compares the
 * screen, the alerts and what the server has stored. Many set faults first: an answer lost after
 * saving, a request lost before it, a refusal or a delay. They check that nothing is done twice,
 * that no failure is hidden, and that a colleague's changes in the meantime survive.
 */
import { fireEvent, screen } from "expo-router/testing-library";
import { orderLines } from "@/records/line-order";
import { isLiveLine, type LineItem } from "@/records/lines";
import type { CallPath } from "@/server-calls/all-calls";
import { alert, alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { steps } from "../../../sample-server/areas/routes/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const JOB = "job-1082";

/**
 * Signs in before the screen opens, as the role decides what is shown. The opened app is returned
 * for tests that look at its path.
 */
async function openItems(as: Parameters<typeof business.signIn>[0] = "office") {
  await business.signIn(as);
  return open(`/jobs/${JOB}?tab=items`);
}

/**
 * Read from the server's store and not from the screen, so it shows what was really saved. It is
 * read afresh at each call.
 */
const lines = () =>
  orderLines(business.server.store.list(entities, { parentId: JOB, kind: "item" }).filter(isLiveLine) as LineItem[]);
/**
 * First words only, in the order of the lines: "Fascia sign" becomes "Fascia".
 */
const names = () => lines().map(({ name }) => name.split(" ", 1)[0]);
/**
 * Looks for the whole name, and gives undefined once the line is renamed or removed.
 */
const line = (name: string) => lines().find((one) => one.name === name);

/** Taps the ⋯ of a line, and then what stands in its menu. */
async function menu(name: string, ...choices: (string | RegExp)[]) {
  await tap(`More for ${name}: move, hold up, copy, cancel or remove`);
  for (const choice of choices) await tap(choice);
}

/**
 * For labels that stand on the screen more than once, such as the pick bar's when it is both above
 * and under the list.
 */
async function tapFirst(label: string) {
  const [first] = screen.getAllByLabelText(label);
  if (first) fireEvent.press(first);
  await settle();
}

describe("the office", () => {
  test("groups lines, and adds a group once though the answer gets lost", async () => {
    await openItems();
    await tap("Add");
    await tap(/^A group/);
    // The server makes the group but its answer never arrives, so the app has to find out by
    // itself that it landed.
    business.faults.set({ fail: "drop after saving", paths: ["itemGroups:create"] });
    await type("A heading for some of the lines", "Shopfront");
    await tap("Save");
    business.faults.set();
    await menu("A-frame", "Move to a group…", "Shopfront");
    // Fails on two matches as well as on none, so it also shows that the group wasn't added twice.
    expect(screen.getByLabelText("Shopfront, 1 line, change group")).toBeVisible();
    // The line is alone in its group, so the group's total is the same amount as the line's own.
    expect(screen.getAllByText("$207.80")).toHaveLength(2);

    // The label of the button to press in the coming alert. It has to be set before the tap that
    // raises the alert.
    user.answers = ["Remove group"];
    await tap("Shopfront, 1 line, change group");
    await tap("Remove group");
    expect(alerts()).toEqual([
      ["Remove the group Shopfront?", "Its 1 line stay on the job, out of the group. Nothing else changes."],
    ]);
    expect(screen.queryByText(/^Shopfront/)).toBeNull();
    expect(line("A-frame")).toBeDefined();
  });

  test("isn't told again how lines open once it has put that away", async () => {
    await openItems();
    await tap("Got it, hide this");
    // Leaving the tab and coming back shows that the hint stays away, and wasn't just hidden for
    // the moment.
    await tap("Overview");
    await tap(/^Items/);
    expect(screen.queryByLabelText("Got it, hide this")).toBeNull();
  });

  test("finishes no other line's step when their progress comes in late and moves the lines", async () => {
    // Holds the progress back, so that the lines stand there without it first and shift when it
    // comes in.
    business.faults.set({ delay: 2000, paths: ["processes:forItems"] });
    await openItems();
    expect(screen.queryByLabelText(/steps done\.$/)).toBeNull();
    // Waits in short steps, so that the check after it runs just after the progress has appeared
    // and not well after.
    while (!screen.queryAllByLabelText(/steps done\.$/).length) await settle(20);
    expect(screen.getByTestId("resting")).toBeTruthy();
  });

  test("isn't shown half a menu until its role can be read", async () => {
    // The role can't be read, while the lines can: they show, but without a menu.
    business.faults.set({ fail: 503, paths: ["orgs:myRole"] });
    await openItems();
    expect(screen.getByLabelText(/^05, A-frame/)).toBeVisible();
    expect(screen.queryByLabelText(/^More for A-frame/)).toBeNull();
    business.faults.set();
    // Time for the app to read the role again by itself, without a tap from the user.
    await settle(5_000);
    await menu("A-frame", /^Cancel this line/);
  });

  test("cancels a line and brings it back", async () => {
    await openItems();
    user.answers = ["Cancel line"];
    await menu("Fascia sign", /^Cancel this line/);
    expect(alerts()).toEqual([
      [
        "Cancel this line?",
        '"Fascia sign" stays on the job, crossed out and off the total, and nothing more is made for it. Their steps and files are kept, and Bring back puts it where it was.',
      ],
    ]);
    // A cancelled line keeps its place and its ID. It still counts among the 6 lines, but its 1
    // unit and $774.00 are off the totals until it is brought back.
    expect(screen.getByLabelText(/^01, Fascia sign, cancelled/)).toBeVisible();
    expect(screen.getByText("6 lines · 8 units · $2,858.38 before GST")).toBeVisible();
    await menu("Fascia sign", "Bring it back");
    expect(screen.getByText("6 lines · 9 units · $3,632.38 before GST")).toBeVisible();
  });

  test("moves lines as fast as it taps", async () => {
    await openItems();
    // The answers come late on purpose, so that each tap builds on moves that aren't confirmed
    // yet.
    business.faults.set({ delay: 2_000, paths: ["lines:reorder"] });
    await menu("A-frame", "Move up");
    await menu("A-frame", "Move up");
    await menu("A-frame", "Move up");
    await menu("Installation", "Move to the top");
    const shown = screen
      .getAllByLabelText(/^More for /)
      .map((button) => button.props.accessibilityLabel.split(/[ :]/)[2]);
    // Three moves up take A-frame from fifth to second place, and Installation then goes before
    // them all. The screen shows this while the saves are still under way; the server has to agree
    // once they are through.
    expect(shown).toEqual(["Installation", "Fascia", "A-frame", "Illuminated", "Window", "Frosted"]);
    await settle(5_000);
    expect(names()).toEqual(shown);
  });

  test("sends moves in the new order, and nothing once they have led back", async () => {
    await openItems();
    // Each call as pairs of line and place, which shows both how many calls went out and which
    // lines they named.
    const sent = () => business.calls("lines:reorder").map(({ lines }) => lines.map(({ id, order }) => [id, order]));
    const [fascia, illuminated, ...others] = lines().map(({ _id }) => _id);
    business.faults.set({ delay: 2_000, paths: ["lines:reorder"] });
    await menu("Fascia sign", "Move down");
    await menu("Fascia sign", "Move down");
    await menu("Fascia sign", "Move up");
    await settle(5_000);
    // The first move is sent at once. The second and third are made while it is under way and
    // cancel each other out, so no further call follows.
    expect(sent()).toEqual([
      [
        [fascia, 2],
        [illuminated, 1],
      ],
    ]);
    await menu("Window vinyl", "Move to the top");
    await settle(5_000);
    // Going to the top from third place shifts the two lines before it by one. Lines further down
    // keep their places and aren't sent.
    expect(sent().at(-1)).toEqual([
      [others[0], 1],
      [illuminated, 2],
      [fascia, 3],
    ]);
  });

  test("moves a line and leaves the ones in place that a colleague has moved meanwhile", async () => {
    await openItems();
    const [window, frosted] = [line("Window vinyl"), line("Frosted film")];
    // The colleague swaps the two lines on the server, while the screen still has them in the old
    // order.
    business.colleague(({ patch }) => {
      patch(entities, window?._id ?? "", { attributes: { ...window?.attributes, line_order: 4 } });
      patch(entities, frosted?._id ?? "", { attributes: { ...frosted?.attributes, line_order: 3 } });
    });
    await menu("A-frame", "Move up");
    // A-frame lands before Frosted, the line it was moved over on the screen, and the colleague's
    // order of Frosted before Window is kept.
    expect(names()).toEqual(["Fascia", "Illuminated", "A-frame", "Frosted", "Window", "Installation"]);
    const places = lines().map(({ attributes }) => attributes?.line_order);
    // A set drops duplicates, so equal sizes mean that no two lines share a place.
    expect(new Set(places).size).toBe(places.length);
  });

  test.each([
    ["gets lost", ["lines:duplicate"]],
    ["gets lost and nobody can look", ["lines:duplicate", "entities:getDetail"]],
  ])("copies a line once, though the answer %s", async (_what, paths) => {
    const app = await openItems();
    business.faults.set({ fail: "drop after saving", paths });
    await menu("A-frame", /^Duplicate/);
    await settle(5_000);
    business.faults.set();
    // Only where the job's detail can't be read either does the app have to say that it doesn't
    // know. The user then tries again, and that must not make a second copy.
    if (paths.length > 1) {
      expect(alertTitles()).toEqual(["That may not have saved"]);
      await menu("A-frame", /^Duplicate/);
    }
    expect(app.getPathname()).toBe("/jobs/line");
    // The original and one copy.
    expect(names().filter((name) => name === "A-frame")).toHaveLength(2);
  });

  test("doesn't take a line that a colleague has added meanwhile for the copy that got lost", async () => {
    const app = await openItems();
    // Has the same name and job as the copy would have, so a check that went by the name alone
    // would be fooled.
    const aFrame = { kind: "item" as const, parentId: JOB, name: "A-frame", changedAt: Date.now() };
    business.colleague(({ add }) => add(entities, aFrame));
    business.faults.set({ fail: "drop before saving", paths: ["lines:duplicate"] });
    await menu("A-frame", /^Duplicate/);
    await settle(5_000);
    expect(alertTitles()).toEqual(["That didn't save"]);
    // Still on the job: the colleague's line wasn't opened as if it were the copy.
    expect(app.getPathname()).toBe(`/jobs/${JOB}`);
  });

  test("isn't given a second copy when the first came after the app had given up", async () => {
    const app = await openItems();
    // Just the first call is lost, so the second attempt gets through to the server.
    business.faults.set({ fail: "drop before saving", paths: ["lines:duplicate"], times: 1 });
    await menu("A-frame", /^Duplicate/);
    await settle(5_000);
    expect(alertTitles()).toEqual(["That didn't save"]);
    // Plays the part of the first request arriving late: the copy is made on the server without
    // the app knowing of it.
    await askAs("office", business.server).save("lines:duplicate", { lineIds: [line("A-frame")?._id ?? ""] });
    await menu("A-frame", /^Duplicate/);
    expect(app.getPathname()).toBe("/jobs/line");
    // The second tap led to the copy that was there already, and made no third A-frame.
    expect(names().filter((name) => name === "A-frame")).toHaveLength(2);
  });

  test("does things to several lines together", async () => {
    await openItems();
    await tap("Actions");
    await tap(/^Pick several lines/);
    await tap(/^04, Frosted film/);
    await tap(/^05, A-frame/);
    // Above the list, and under it.
    expect(screen.getAllByText("2 lines picked")).toHaveLength(2);
    user.answers = ["Remove 2 lines"];
    await tapFirst("What to do with them");
    await tap("Remove 2 lines from the job");
    expect(alerts().at(-1)).toEqual([
      "Remove 2 lines?",
      "Frosted film, A-frame come off the job, with their parts, steps and files. To keep them on the job but stop making them, cancel instead.",
    ]);
    // Checked in the store, so the picked lines are really gone and the others have kept their
    // order.
    expect(names()).toEqual(["Fascia", "Illuminated", "Window", "Installation"]);
    // Picking has ended with the removal, and the usual tools are back in place of the bar.
    expect(screen.getByLabelText("Add")).toBeVisible();
  });

  test("holds a line up, and takes the hold off again though the answers get lost", async () => {
    await openItems();
    // Stays set for both saves, so putting the hold on and taking it off each lose their answer.
    business.faults.set({ fail: "drop after saving", paths: ["routes:hold"] });
    await menu("Fascia sign", /^Hold it up…/, "Reprint needed");
    expect(screen.getByText("Reprint needed")).toBeVisible();
    await menu("Fascia sign", /^Held up: change or take off…/, "Nothing now: take the hold off");
    expect(screen.queryByText("Reprint needed")).toBeNull();
    // Both saves turned out to have landed, so the user wasn't bothered with either lost answer.
    expect(alert).not.toHaveBeenCalled();
  });

  test("gives a line the steps of another, once it has seen them", async () => {
    await openItems();
    await menu("Fascia sign", "Same steps as another line…", /^A-frame/);
    // Refused without a question, because work on this line has begun. Installation, next, can
    // still take other steps.
    expect(alerts()).toEqual([["Nothing to change", "Fascia sign: it's being made already"]]);
    user.answers = ["Change 1 line"];
    await menu("Installation", "Same steps as another line…", /^A-frame/);
    expect(alerts().at(-1)).toEqual([
      "Give 1 line these steps?",
      "Installation: Artwork → Print file → Printer - Flatbed → Cut to size → Pack",
    ]);
    expect(screen.getByLabelText("Open Installation")).toBeVisible();
  });

  test.each<[CallPath, () => Promise<void>]>([
    ["lines:duplicate", () => menu("A-frame", /^Duplicate/)],
    ["routes:hold", () => menu("A-frame", /^Hold it up…/, "Reprint needed")],
    ["routes:onLines", () => menu("Installation", "Same steps as another line…", /^A-frame/)],
    [
      "lines:autoPriceAll",
      async () => {
        await tap("Actions");
        await tap(/^Price every line/);
      },
    ],
  ])("sees how the lines are by now after %s was refused", async (path, carryOut) => {
    await openItems();
    // Answers for the two actions that ask first: giving steps and pricing.
    user.answers = ["Change 1 line", "Price lines"];
    // The new name is on the server only. It can reach the screen just by the lines being read
    // again after the refusal.
    business.colleague(({ patch }) => patch(entities, line("Frosted film")?._id ?? "", { name: "Etched film" }));
    business.faults.set({ fail: 503, paths: [path] });
    await carryOut();
    expect(alertTitles().at(-1)).toBe("That didn't save");
    expect(screen.getByLabelText(/^04, Etched film/)).toBeVisible();
  });

  test("has prices worked out, and hears what came of it", async () => {
    await openItems();
    business.faults.set({ fail: "drop after saving", paths: ["lines:autoPrice"] });
    await menu("Fascia sign", /^Work out its price again/);
    await settle(1000);
    user.answers = ["Price lines"];
    await tap("Actions");
    await tap(/^Price every line/);
    // The question before pricing is an alert as well, so it is filtered out to leave the results.
    expect(alerts().filter(([title]) => title?.startsWith("Priced"))).toEqual([
      ["Priced", undefined],
      ["Priced 5 of 5 lines", "Every line has its price."],
    ]);
  });
});

describe("a printer", () => {
  // The finished steps of one line, as the server has them. A function, so that each call counts
  // anew.
  const printed = () =>
    business.server.store.list(steps, { itemId: line("Window vinyl")?._id }).filter(({ doneAt }) => doneAt);

  test("ticks the next step once the server has it, and can take it back for six seconds", async () => {
    await openItems("printer");
    // A printer sees no amount anywhere on the tab.
    expect(screen.queryByText(/\$/)).toBeNull();
    const before = printed().length;
    business.faults.set({ delay: 2_000, paths: ["processes:setStepDone"] });
    await tap("Mark Print on Latex done, all 4", 2);
    // The server hasn't answered yet, so the step isn't called done.
    expect(screen.queryByText("Print on Latex done")).toBeNull();
    business.faults.set();
    await settle(1_500);
    expect(screen.getByText("Print on Latex done")).toBeVisible();
    expect(printed()).toHaveLength(before + 1);
    expect(business.calls("processes:setStepDone")).toHaveLength(1);

    // Even with the answer to the undo lost, the step must be open again and no alert shown.
    business.faults.set({ fail: "drop after saving", paths: ["processes:setStepDone"] });
    await tap("Undo Print on Latex done");
    expect(printed()).toHaveLength(before);
    expect(alert).not.toHaveBeenCalled();

    business.faults.set();
    await tap("Mark Print on Latex done, all 4");
    // The two waits lie on either side of the moment the undo goes away.
    await settle(1_700);
    expect(screen.getByText("Print on Latex done")).toBeVisible();
    await settle(400);
    expect(screen.queryByText("Print on Latex done")).toBeNull();
    expect(screen.getByLabelText(/^Mark .* done, all 4$/)).toBeVisible();
  });

  test("sees the step being ticked, and no other one, until all on screen has been read again", async () => {
    await openItems("printer");
    const before = printed().length;
    // The role is never answered, so reading the screen again after the tick can't finish.
    business.faults.set({ fail: "silence", paths: ["orgs:myRole"] });
    await tap("Mark Print on Latex done, all 4");
    await settle(1_000);
    expect(printed()).toHaveLength(before + 1);
    // The server has the tick but the old step is still on the screen. The button stays disabled
    // so that it can't be ticked again.
    expect(screen.getByLabelText("Mark Print on Latex done, all 4")).toBeDisabled();
  });

  test("sees that a tick didn't save", async () => {
    await openItems("printer");
    business.faults.set({ fail: 503, paths: ["processes:setStepDone"] });
    await tap("Mark Print on Latex done, all 4");
    expect(alertTitles()).toEqual(["That didn't save"]);
    // The step can be marked again, as nothing was saved.
    expect(screen.getByLabelText("Mark Print on Latex done, all 4")).toBeVisible();
  });
});
