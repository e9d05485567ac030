/*
 * Opens the business at several times of the morning and searches whole answers for moments still
 * to come.
 */
import { askAs } from "../ask-as";
import { createSampleServer } from "../server";

/** Every moment within a day from `now` that stands somewhere in an answer. */
function ahead(answer: unknown, now: number): number[] {
  // Both bounds are exclusive, and counts or prices fall far below `now`, so they pass.
  if (typeof answer === "number") return answer > now && answer < now + 86_400_000 ? [answer] : [];
  return typeof answer === "object" && answer !== null ? Object.values(answer).flatMap((one) => ahead(one, now)) : [];
}

test.each(["00:05", "06:30", "09:00"])(
  "a business that opens at %s has no mail, news or alerts from later",
  async (time) => {
    const now = new Date(`2026-03-05T${time}`).getTime();
    // The clock is set before the server is made, because the sample's mornings shift by the
    // starting time: nine hours at 00:05, none at 09:00.
    jest.useFakeTimers({ now });
    const { read } = askAs("office", createSampleServer());
    const answers = [
      await read("inbox:listThreads", { mailbox: "mine", limit: 50 }),
      await read("notifications:feed", { limit: 50 }),
      await read("equipment:list"),
      await read("comments:forProject", { projectId: "job-1042" }),
    ];
    expect(answers.map((answer) => ahead(answer, now))).toEqual(answers.map(() => []));
  },
);
