import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { alert, alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { comments } from "../../sample-server/areas/comments/tables";
import { filedFiles } from "../../sample-server/areas/files/tables";
import { mailReader, threads } from "../../sample-server/areas/inbox/tables";
import type { FaultSettings } from "../../sample-server/engine/faults";
import { lastTabs } from "./last-picked";

const business = sampleBusiness();

beforeEach(async () => {
  lastTabs.clear();
  jest.mocked(Linking.openURL).mockClear();
  await business.signIn("office");
});

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const typed = (label: string) => screen.getByLabelText(label).props.value;

const said = (threadId: string) => business.server.store.list(comments, { threadId }).map(({ body }) => body);

describe("a job's conversations", () => {
  test("are listed with the resolved ones out of the way", async () => {
    const app = await open("/jobs/job-1042?tab=customer");
    expect(screen.getByText("Comments (3)")).toBeVisible();
    expect(screen.queryByText("Do we still need these?")).toBeNull();
    await tap("Show 2 resolved");
    expect(screen.getByText("Do we still need these?")).toBeVisible();
    expect(screen.getByText("Comments (3)")).toBeVisible();

    await tap(/^Would you like the lightbox on a timer/);
    expect(app.getPathname()).toBe("/jobs/comms");
    expect(screen.getByText(/^The customer sees this conversation/)).toBeVisible();
  });

  test("a failed read can be tried again", async () => {
    business.faults.set({ fail: 503, paths: ["comments:forProject"] });
    await open("/jobs/job-1042?tab=customer");
    await settle(10_000);
    business.faults.set();
    await tap("Couldn't load the comments, Tap to try again.");
    expect(screen.getByText("Comments (3)")).toBeVisible();
  });

  test("aren't counted as if they were fresh when they can't be read again; an open conversation stays", async () => {
    const opening = /^Would you like the lightbox on a timer/;
    const readAgain = async () => {
      await act(async () => void refreshReads());
      await settle(10_000);
    };
    await open("/jobs/job-1042?tab=customer");
    business.faults.set({ fail: 503, paths: ["comments:forProject"] });
    await readAgain();
    expect(screen.queryByText(opening)).toBeNull();
    business.faults.set();
    await tap("Couldn't load the comments, Tap to try again.");
    await tap(opening);

    type("Reply to the customer", "Midnight");
    business.faults.set({ fail: 503, paths: ["comments:forProject"] });
    await readAgain();
    expect(screen.getByText(opening)).toBeVisible();
    expect(typed("Reply to the customer")).toBe("Midnight");
  });
});

describe("a reply", () => {
  test("goes to the customer once, after a question, and is never lost", async () => {
    await open("/jobs/comms?jobId=job-1042&threadId=comment-timer");
    const field = "Reply to the customer";
    type(field, "  Midnight it is. ");
    await tap("Send");
    expect(alert.mock.calls[0]?.slice(0, 2)).toEqual([
      "Send to the customer?",
      "They'll see this reply on their link to the job.",
    ]);
    expect(business.calls("comments:post")).toEqual([]);
    expect(typed(field)).toBe("  Midnight it is. ");

    user.answers = ["Send"];
    business.faults.set({ fail: 503, paths: ["comments:post"] });
    await tap("Send");
    expect(alertTitles().at(-1)).toBe("That didn't save");
    expect(typed(field)).toBe("  Midnight it is. ");

    business.faults.set({ fail: "drop after saving", paths: ["comments:post"] });
    await tap("Send", 2);
    expect(alertTitles().at(-1)).toBe("Send to the customer?");
    expect(said("comment-timer").slice(2)).toEqual(["Midnight it is."]);
    expect(screen.getByText("Midnight it is.")).toBeVisible();
    expect(typed(field)).toBe("");
  });

  describe("that was saved, though nobody could tell,", () => {
    const field = "Reply to the team";
    const thread = "comment-brackets";
    const newest = () => said(thread).slice(3);
    beforeEach(async () => {
      await open(`/jobs/comms?jobId=job-1042&threadId=${thread}`);
      expect(said(thread)).toHaveLength(3);
      business.faults.set({ fail: "drop after saving", paths: ["comments:post", "comments:forProject"] });
      type(field, "Yse.");
      await tap("Send");
      await settle(5_000);
      expect(alertTitles()).toEqual(["That may not have saved"]);
      business.faults.set();
    });

    test("is told of before a corrected one is sent", async () => {
      type(field, "Yes.");
      await tap("Send");
      expect(alert.mock.lastCall?.slice(0, 2)).toEqual([
        "The first one did arrive",
        "“Yse.” is there already. What you've changed since is in the reply box and hasn't been sent.",
      ]);
      expect([newest(), typed(field)]).toEqual([["Yse."], "Yes."]);
      await tap("Send");
      expect([newest(), typed(field)]).toEqual([["Yse.", "Yes."], ""]);
    });

    test("can be said again, once the field was emptied", async () => {
      type(field, "");
      type(field, "Yse.");
      await tap("Send");
      expect(newest()).toEqual(["Yse.", "Yse."]);
    });
  });

  test("asks before it is lost by going back", async () => {
    const app = await open("/jobs/job-1042?tab=customer");
    await tap(/^The old brackets/);
    type("Reply to the team", "Half a th");
    await settle();
    act(() => router.back());
    await settle();
    expect(alertTitles()).toEqual(["Leave without saving?"]);
    expect(app.getPathname()).toBe("/jobs/comms");
    expect(typed("Reply to the team")).toBe("Half a th");
  });

  test("keeps what is typed while it is on its way, and opens a resolved conversation again", async () => {
    await open("/jobs/comms?jobId=job-1042&threadId=comment-vinyl");
    expect(screen.getByText(/^Resolved 5 days ago\. A reply/)).toBeVisible();
    business.faults.set({ delay: 1_000, paths: ["comments:post"] });
    type("Reply to the team", "One more thing.");
    await tap("Send");
    type("Reply to the team", "One more thing.\nAnd");
    await settle(3_000);
    expect(alertTitles()).toEqual([]);
    expect(typed("Reply to the team")).toBe("And");
    expect(screen.getByLabelText("Resolve")).toBeVisible();
  });

  test("lands in its conversation when somebody deletes the first comment meanwhile, and stays when all are gone", async () => {
    await open("/jobs/comms?jobId=job-1042&threadId=comment-brackets");
    type("Reply to the team", "Thanks.");
    business.colleague(({ remove, patch }) => {
      remove(comments, "comment-brackets");
      for (const id of ["comment-brackets-2", "comment-brackets-3"])
        patch(comments, id, { threadId: "comment-brackets-2" });
    });
    await settle(16_000);
    expect(screen.queryByText(/^The old brackets/)).toBeNull();
    await tap("Send");
    expect(said("comment-brackets-2").at(-1)).toBe("Thanks.");

    type("Reply to the team", "By the way");
    business.colleague(({ list, remove }) => {
      for (const { _id } of list(comments, { threadId: "comment-brackets-2" })) remove(comments, _id);
    });
    await settle(16_000);
    expect(screen.getByText("This conversation isn't here any more")).toBeVisible();
    expect(screen.queryByLabelText("Resolve")).toBeNull();
    expect(typed("Reply to the team")).toBe("By the way");
  });
});

test("a conversation isn't resolved over what the customer has just written", async () => {
  await open("/jobs/comms?jobId=job-1042&threadId=comment-timer");
  business.colleague(({ get, add }) => {
    const { _id: _answered, ...comment } = get(comments, "comment-timer-2");
    add(comments, { ...comment, body: "Stop, it's the wrong green!" });
  });
  await tap("Resolve");
  expect(alerts().at(-1)?.[1]).toBe("There's a new comment. Read it first.");
  expect(screen.getByText("Stop, it's the wrong green!")).toBeVisible();
  await tap("Resolve");
  expect(screen.getByLabelText("Reopen")).toBeVisible();
});

test("deleting the first comment keeps the conversation, deleting the only one leaves it", async () => {
  user.answers = ["Delete"];
  const app = await open("/jobs/job-1042?tab=customer");
  await tap(/^Would you like the lightbox on a timer/);
  await tap("Delete comment");
  expect(alert.mock.calls[0]?.[1]).toBe("It comes off the conversation for everyone, the customer included.");
  expect(screen.getByText(/^A timer please/)).toBeVisible();
  expect(app.getSearchParams()).toMatchObject({ threadId: "comment-timer-2" });

  await tap("Resolve");
  expect(screen.getByLabelText("Reopen")).toBeVisible();
});

test("deleting the only comment of a conversation goes back to the job", async () => {
  user.answers = ["Delete"];
  const app = await open("/jobs/job-1042?tab=customer");
  await tap(/^We'll need the loading zone/);
  await tap("Delete comment", 2);
  expect(app.getPathname()).toBe("/jobs/job-1042");
  expect(screen.getByText("Comments (2)")).toBeVisible();
  expect(business.calls("comments:remove")).toHaveLength(1);
});

describe("a new comment", () => {
  test("about a line is shared after a question, once, though the first answer got lost", async () => {
    const app = await open("/jobs/job-1042?tab=customer");
    await tap("New comment");
    await tap("The whole job, Tap to choose a line instead");
    await tap("Fascia sign");
    type("Comment", "Which green?");
    fireEvent.press(screen.getByLabelText(/^Customer can see this/));
    await tap("Share with the customer");
    expect(business.calls("comments:post")).toEqual([]);

    user.answers = ["Share"];
    business.faults.set({ fail: "drop after saving", paths: ["comments:post"] });
    await tap("Share with the customer", 2);
    expect(alertTitles()).not.toContain("That didn't save");
    expect(business.calls("comments:post")).toEqual([
      { targetKind: "item", targetId: "line-1042-1", body: "Which green?", visibility: "party" },
    ]);
    expect(screen.getByText(/^The customer sees this conversation/)).toBeVisible();
    expect(screen.getByText("Which green?")).toBeVisible();
    expect(app.getPathname()).toBe("/jobs/comms");
  });

  test("that was corrected after it had arrived is not sent to the customer as a second one", async () => {
    await open("/jobs/comms?jobId=job-1042");
    user.answers = ["Share"];
    business.faults.set({ fail: "drop after saving", paths: ["comments:post", "comments:forProject"] });
    type("Comment", "Which gren?");
    fireEvent.press(screen.getByLabelText(/^Customer can see this/));
    await tap("Share with the customer");
    await settle(5_000);
    business.faults.set();
    type("Comment", "Which green?");
    await tap("Share with the customer");
    expect(alertTitles().at(-1)).toBe("The first one did arrive");
    expect(business.calls("comments:post")).toHaveLength(1);
    expect(screen.getByText("Which gren?")).toBeVisible();
    expect(typed("Reply to the customer")).toBe("Which green?");
  });

  test("isn't posted twice either when the comments before it hadn't come yet", async () => {
    business.faults.set({ fail: 503, paths: ["comments:forProject"] });
    await open("/jobs/comms?jobId=job-1042");
    type("Comment", "Which green?");
    business.faults.set({ fail: "drop after saving", paths: ["comments:post"] });
    await tap("Post for the team", 2);
    await settle(2_000);
    expect(alertTitles()).toEqual([]);
    expect(business.calls("comments:post")).toHaveLength(1);
    expect(screen.getByText("Only the team sees this conversation.")).toBeVisible();
  });

  test("about a line that has left the job says so and is posted for the team", async () => {
    await business.signIn("installer");
    await open("/jobs/comms?jobId=job-1042&lineId=line-1042-6");
    expect(screen.getByText("A line no longer on this job")).toBeVisible();
    type("Comment", "Found a box of these in the van.");
    await tap("Post for the team", 2);
    expect(alertTitles()).toEqual([]);
    expect(business.calls("comments:post")).toHaveLength(1);
    expect(screen.getByText("Only the team sees this conversation.")).toBeVisible();
  });
});

test("a reaction shows at once and goes back when it fails", async () => {
  await open("/jobs/comms?jobId=job-1042&threadId=comment-brackets");
  business.faults.set({ delay: 500, fail: 503, paths: ["comments:react"] });
  const eyes = (said: string) => screen.queryByLabelText(`Looking at it, ${said}`);
  fireEvent.press(screen.getByLabelText("Looking at it, 1: Mei Tanaka. Tap to add yours"));
  await settle(1);
  expect(eyes("2: Mei Tanaka, You. Tap to take yours off")).toBeVisible();
  await settle(2_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(eyes("1: Mei Tanaka. Tap to add yours")).toBeVisible();

  business.faults.set();
  await tap("Looking at it, 1: Mei Tanaka. Tap to add yours");
  expect(eyes("2: Mei Tanaka, You. Tap to take yours off")).toBeVisible();
});

test.each<[string, FaultSettings["fail"], number[], string[]]>([
  ["whose first was saved without an answer", "drop after saving", [2, 1, 2], ["printer", "office"]],
  ["whose first was refused", 503, [2, 1], ["printer"]],
])("quick taps on a reaction all count, also %s", async (_what, fail, counts, reacted) => {
  await open("/jobs/comms?jobId=job-1042&threadId=comment-brackets");
  const button = () => screen.getByLabelText(/^Looking at it, /);
  business.faults.set({ delay: 500, fail, paths: ["comments:react"], times: 1 });
  for (const count of counts) {
    fireEvent.press(button());
    await settle(1);
    expect(button().props.accessibilityLabel).toMatch(`Looking at it, ${count}: `);
  }
  await settle(3_000);
  expect(alertTitles()).toEqual([]);
  expect(button().props.accessibilityLabel).toMatch(`Looking at it, ${reacted.length}: `);
  const { reactions } = business.server.store.find(comments, "comment-brackets") ?? {};
  expect(reactions?.map(({ userId }) => userId)).toEqual(reacted);
  expect(business.calls("comments:react")).toHaveLength(1);
});

describe("a job's files", () => {
  test("are said to be missing only once they have been read", async () => {
    business.faults.set({ delay: 2000, paths: ["artworkFiles:forEntity"] });
    await open("/jobs/job-1050?tab=files");
    expect(screen.queryByText("No files yet")).toBeNull();
    await settle(2000);
    expect(screen.getByText("No files yet")).toBeVisible();
  });

  test("show the newest ten, and the rest on a tap", async () => {
    await open("/jobs/job-1043?tab=files");
    expect(screen.getByText("Files (12)")).toBeVisible();
    expect(screen.queryByText("README")).toBeNull();
    await tap("Show 2 more files");
    expect(screen.getByText("README")).toBeVisible();
    expect(screen.queryByLabelText(/^Show /)).toBeNull();
  });

  test("open where they can be read, and say when they can't", async () => {
    const app = await open("/jobs/job-1042?tab=files");
    await tap(/^Who does what/, 2);
    expect(Linking.openURL).toHaveBeenCalledTimes(1);
    expect(Linking.openURL).toHaveBeenCalledWith("https://documents.example/who-does-what");

    await tap(/^Old measurements/);
    business.faults.set({ fail: 503, paths: ["files:get"] });
    await tap(/^Footpath permit/);
    expect(alertTitles()).toEqual(["This file isn't here any more", "Couldn't open this file"]);

    business.faults.set();
    await tap(/^Footpath permit/);
    expect(app.getPathname()).toBe("/file");
    expect(app.getSearchParams()).toMatchObject({ id: "file-permit", from: "email" });
  });

  test("never open an address that isn't a web page", async () => {
    business.colleague(({ patch }) => patch(filedFiles, "file-plan", { webUrl: "tel:1900123456" }));
    await open("/jobs/job-1042?tab=files");
    await tap(/^Who does what/);
    expect(Linking.openURL).not.toHaveBeenCalled();
  });
});

describe("the look through the mail", () => {
  const asked = () => business.calls("inbox:readMailForJob").map(({ threadIds }) => threadIds.length);

  test("reads a few conversations at a time and files what is the job's", async () => {
    await open("/jobs/job-1042?tab=emails");
    await tap("Look through the mail");
    expect(asked()).toEqual([4, 4, 1]);
    expect(screen.getByText("Read 9. 3 look like this job's.")).toBeVisible();

    await tap("File it here: Job 1042: who has the keys?");
    expect(business.calls("inbox:fileOnJob")).toEqual([]);
    user.answers = ["File it"];
    await tap("File it here: Job 1042: who has the keys?", 2);
    expect(business.calls("inbox:fileOnJob")).toHaveLength(1);
    expect(screen.getByText("Filed")).toBeVisible();
    expect(screen.getByText("Emails (6)")).toBeVisible();

    // Saved, though the phone never heard so.
    business.faults.set({ fail: "drop after saving", paths: ["inbox:fileOnJob"] });
    await tap("File it here: Re: shopfront");
    expect(screen.getAllByText("Filed")).toHaveLength(2);
  });

  test("keeps what it found when a later reading fails", async () => {
    await open("/jobs/job-1042?tab=emails");
    business.faults.set({ fail: 422, every: 2, paths: ["inbox:readMailForJob"] });
    await tap("Look through the mail");
    expect(asked()).toEqual([4, 4]);
    expect(screen.getByText("The sample server was told to fail.")).toBeVisible();
    expect(screen.getByText("Job 1042: who has the keys?")).toBeVisible();
    await tap("Done");
    expect(screen.queryByText("Job 1042: who has the keys?")).toBeNull();
  });

  test("says when nobody can read it now", async () => {
    business.colleague(({ patch }) => patch(mailReader, "mail-reader", { works: false }));
    await open("/jobs/job-1050?tab=emails");
    expect(screen.getByText("No emails on this job yet")).toBeVisible();
    await tap("Look through the mail");
    expect(screen.getByText("Zovri's mail reader isn't available right now. Try again later.")).toBeVisible();
    expect(asked()).toEqual([]);
    expect(business.server.store.list(threads).length).toBeGreaterThan(0);
  });
});
