/*
 * Supplies the sample business with comments on its jobs, some written out by hand and a hundred
 * made by rule for one busy job. Both are described as conversations, and sampleComments flattens
 * these into stored rows. There the first comment takes the conversation's id and becomes its
 * root, and later ones get that id with a number from 2 upwards. Days are counted from today, so
 * the sample doesn't grow old.
 */
import type { CommentVisibility } from "../../../src/records/comments";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import type { StoredComment } from "./rows";

interface SampleComment {
  /** A member of staff; left out, the customer. */
  by?: string;
  /**
   * 0 is today and -1 is yesterday.
   */
  at: [day: number, time: ClockTime];
  body: string;
  reactions?: Record<string, string[]>;
}

interface SampleConversation {
  /**
   * Also the _id of the first comment and the threadId of all of them, so it has to be unique
   * among conversations.
   */
  id: string;
  jobId: string;
  /** Left out, it is about the whole job. */
  lineId?: string;
  /**
   * The name put on comments without a "by"; a conversation that has such comments needs it.
   */
  customer?: string;
  /**
   * Left out, it becomes "internal".
   */
  visibility?: CommentVisibility;
  /**
   * Ends up on the first comment only, where the answers look for it.
   */
  resolved?: [day: number, time: ClockTime];
  /**
   * The earliest comes first, because the first one becomes the root.
   */
  comments: SampleComment[];
}

/**
 * Between them these cover a line and a whole job, open and resolved, internal and shared with the
 * customer, and reactions by several people.
 */
const CONVERSATIONS: SampleConversation[] = [
  {
    id: "comment-timer",
    jobId: "job-1042",
    lineId: "line-1042-2",
    customer: "Amira Haddad",
    visibility: "party",
    comments: [
      { by: "office", at: [-2, "10:15"], body: "Would you like the lightbox on a timer, or on all night?" },
      {
        at: [0, "08:20"],
        body: "A timer please. Could it go off at midnight, and come back on by itself before we open at six? The old one needed somebody on a ladder with a broom handle.",
        reactions: { "👍": ["office", "printer"], "😄": ["owner"], "🪜": ["installer"] },
      },
    ],
  },
  {
    id: "comment-brackets",
    jobId: "job-1042",
    lineId: "line-1042-1",
    comments: [
      {
        by: "installer",
        at: [-1, "15:48"],
        body: "The old brackets are 40 mm further apart than on the drawing.",
        reactions: { "👀": ["printer"] },
      },
      { by: "printer", at: [-1, "16:05"], body: "I'll drill the new fascia to match. Thanks for measuring." },
      { by: "office", at: [-1, "16:20"], body: "Changed on the drawing, too." },
    ],
  },
  {
    id: "comment-parking",
    jobId: "job-1042",
    visibility: "party",
    comments: [{ by: "office", at: [-3, "09:30"], body: "We'll need the loading zone in Petersham Road from 6 am." }],
  },
  {
    id: "comment-vinyl",
    jobId: "job-1042",
    lineId: "line-1042-6",
    resolved: [-5, "12:10"],
    comments: [
      { by: "owner", at: [-6, "11:00"], body: "Do we still need these?" },
      { by: "office", at: [-5, "12:09"], body: "No, Amira has some left from last year." },
    ],
  },
  {
    id: "comment-colours",
    jobId: "job-1042",
    customer: "Amira Haddad",
    visibility: "party",
    resolved: [-8, "14:00"],
    comments: [{ at: [-9, "19:45"], body: "Is the green the same as on our cups?" }],
  },
  {
    id: "comment-flags",
    jobId: "job-1044",
    comments: [
      { by: "printer", at: [-4, "13:20"], body: "Which side do the sleeves go on?" },
      { by: "office", at: [-4, "13:31"], body: "Left, seen from the beach." },
      { by: "printer", at: [-3, "07:50"], body: "Done." },
    ],
  },
];

const SAID = [
  "The ferry timetable changed, so nobody can be on the pontoon before 9:40.",
  "Photo's on the job. The old posts are set in concrete and will have to be cut.",
  "Which of the two heights is right?",
  "The lower one. The ramp needs 2100 mm underneath.",
  "Ordered.",
  "Riverside want to see one standing before we make the rest of them.",
];

/** A job that everybody has something to say about: so many comments, in conversations of one to nine. */
function longTalks(jobId: string, count: number): SampleConversation[] {
  const talks: SampleConversation[] = [];
  // The step is at the end of the body, where the length of the talk is known. Each talk has at
  // least one comment, so the loop ends.
  for (let written = 0; written < count; ) {
    const index = talks.length;
    // The lengths run 1, 5, 9, 4, 8, 3, 7, 2, 6 and then start over, 45 comments to a round. For a
    // count of 100, two rounds give 90, then 1 and 5 make 96, and the 21st talk is cut from 9 to
    // 4.
    const length = Math.min(1 + ((index * 4) % 9), count - written);
    talks.push({
      id: `comment-wharf-${index + 1}`,
      jobId,
      lineId: index % 3 ? `${jobId.replace("job", "line")}-${index % 3}` : undefined,
      resolved: index % 4 === 3 ? [-1, "17:00"] : undefined,
      comments: Array.from({ length }, (_, n) => ({
        by: ["office", "installer", "printer", "owner"][(index + n) % 4],
        at: [index - 30, `${8 + n}:15`],
        body: SAID[(index + n) % SAID.length] ?? "",
      })),
    });
    written += length;
  }
  return talks;
}

/** What staff and customers have said on jobs. */
export const sampleComments = ({ past }: Business): StoredComment[] =>
  [...CONVERSATIONS, ...longTalks("job-1056", 100)].flatMap(
    ({ id, jobId, lineId, customer, visibility = "internal", resolved, comments }) =>
      comments.map((comment, index) => ({
        _id: index ? `${id}-${index + 1}` : id,
        threadId: id,
        jobId,
        ...(lineId ? { targetKind: "item", targetId: lineId } : { targetKind: "project", targetId: jobId }),
        at: past(...comment.at),
        body: comment.body,
        ...(comment.by ? { userId: comment.by } : { customerName: customer }),
        visibility,
        resolvedAt: resolved && !index ? past(...resolved) : undefined,
        reactions: Object.entries(comment.reactions ?? {}).flatMap(([emoji, userIds]) =>
          userIds.map((userId) => ({ emoji, userId })),
        ),
      })),
  );
