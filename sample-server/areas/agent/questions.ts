/*
 * Pairs patterns with answers, for answer.ts to search from the top: the first pattern that fits
 * decides, so a narrow one has to stand before a wide one. "Who owes us money?" also fits the
 * pattern for one job's money, and reaches whoOwes only because that entry comes first. The
 * examples double as the help text, so each should lead to its own entry.
 */
import type { Answer, Asked } from "./asked";
import {
  goThroughJobs,
  jobsThisWeek,
  jobsToday,
  jobsTomorrow,
  lateJobs,
  moveInstall,
  moveOn,
  whereIsIt,
} from "./job-questions";
import { howIsMoney, whoOwes } from "./money-questions";
import { drawPicture } from "./pictures";
import { addReminder, whatNeedsMe } from "./reminders";
import { say, show, use } from "./turns";

interface Question {
  /**
   * Without the g flag, `test` starts from the beginning each time; with it, a shared pattern
   * would remember its last place and miss matches.
   */
  asked: RegExp;
  /** How somebody might put it. */
  example: string;
  /**
   * May ask back instead of giving steps; the question is then kept and completed by the next
   * message, unless that is a question itself.
   */
  answer: (asked: Asked) => Answer;
}

/** Everything that the sample business's assistant knows. There is no model behind it. */
export const QUESTIONS: Question[] = [
  { asked: /needs? me\b/i, example: "What needs me today?", answer: whatNeedsMe },
  { asked: /due this week/i, example: "Show me the jobs due this week", answer: jobsThisWeek },
  { asked: /\bon today\b/i, example: "What's on today?", answer: jobsToday },
  { asked: /due tomorrow/i, example: "What's due tomorrow?", answer: jobsTomorrow },
  { asked: /\b(late|slipping)\b/i, example: "What's slipping this week?", answer: lateJobs },
  { asked: /\bup to\b/i, example: "Where's 1042 up to?", answer: whereIsIt },
  { asked: /tomorrow's install/i, example: "Move tomorrow's install", answer: moveInstall },
  {
    asked: /artwork to approve/i,
    example: "How do I send a customer their artwork to approve?",
    // The same for everyone, so it takes nothing from the question. The empty string in the list
    // leaves a blank line, which sets the closing sentence apart from the numbered steps.
    answer: () => [
      use("search_guides"),
      say(
        [
          "## Sending artwork to approve",
          "1. Open the job and its **Items**.",
          "2. Tap the line, then **Artwork**, and add the print file.",
          "3. Back on the job, tap **Send to customer** under Customer portal.",
          "",
          "They approve it on their own page, and you hear of it at once.",
        ].join("\n"),
      ),
      show([{ kind: "guide", id: "send-artwork-to-approve#send", label: "Send artwork to approve" }]),
    ],
  },
  { asked: /remind me/i, example: "Remind me at 4pm to ring the venue", answer: addReminder },
  { asked: /\bmove\b.*\b(on|along|next)\b/i, example: "Move 1044 on to its next stage", answer: moveOn },
  { asked: /\bwho\b.*\b(owes?|paid)\b/i, example: "Who owes us money?", answer: whoOwes },
  { asked: /\b(money|paid|owes?)\b/i, example: "How is the money on 1042?", answer: howIsMoney },
  { asked: /\b(draw|picture)\b/i, example: "Draw me a picture of a café sign", answer: drawPicture },
  { asked: /every open job/i, example: "Go through every open job", answer: goThroughJobs },
  {
    asked: /goes? wrong/i,
    example: "Show me what happens when something goes wrong",
    // Fails after a first step, so the failure can be seen in the middle of the work.
    answer: () => [use("open_past_job"), { does: "fail", why: "Zovri couldn't open the job. Ask again.", takes: 300 }],
  },
  {
    asked: /credit/i,
    example: "What if there is no credit left?",
    // Fails as its only step, before any work shows.
    answer: () => [{ does: "fail", why: "Your business is out of credit for Zovri this month.", takes: 300 }],
  },
];

/** Also the answer to everything else. */
export const whatItKnows = (): Answer => [
  say(
    ["I'm the sample business's assistant, and I know these:", ...QUESTIONS.map(({ example }) => `- ${example}`)].join(
      "\n",
    ),
  ),
];
