import { alert } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { draftedWords, draftsIn, OutlookNotConnected, putInOutlook, sayOutlookProblem } from "./mailbox-drafts";

const business = sampleBusiness();
const quote = { kind: "quote", quoteId: "q" } as const;

test("a draft goes into the mailbox that takes it, and says where it is", async () => {
  await business.signIn("office");
  const via = await draftsIn();
  const draft = await putInOutlook("job-1042", quote, via);
  expect(draftedWords(draft, via)).toMatch(/^It's in your Outlook drafts, to .+@.+\. Read it over and send it/);
  expect(draftedWords({}, "gmail")).toBe(
    "It's in your Gmail drafts. Put in who it goes to, read it over and send it from there.",
  );
});

test("somebody without a mailbox is shown the way to connect one", async () => {
  await business.signIn("printer");
  const failure = await putInOutlook("job-1042", quote).catch((error) => error);
  expect(failure).toBeInstanceOf(OutlookNotConnected);
  sayOutlookProblem(failure, { title: "QU12 marked as sent", what: "quotes", before: "Marked as sent." });
  expect(alert.mock.lastCall?.[1]).toBe(
    "Marked as sent. To put quotes in your Outlook drafts, connect Outlook on the website under Settings, Integrations.",
  );
  expect(alert.mock.lastCall?.[2]?.map(({ text }) => text)).toEqual(["Not now", "Open the website"]);
});

test.each([
  [404, "It isn't on this job any more."],
  [500, "Zovri couldn't make the draft just now. Try again in a moment."],
])("a server that answers %s says why", async (fail, words) => {
  await business.signIn("office");
  business.faults.set({ fail, paths: ["/api/jobs/job-1042/outlook-draft"] });
  await expect(putInOutlook("job-1042", quote)).rejects.toThrow(words);
});
