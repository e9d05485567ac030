/*
 * Supplies the conversations that the sample server starts with. They are written compactly, as a
 * day offset, a clock time, a question and perhaps an answer, under the id of the staff member
 * they belong to. At the end sampleSessions turns them into stored messages, with times from the
 * business's own calendar and turns built by the same say and show helpers that live answers use.
 */
import type { AssistantBanner } from "../../../src/records/assistant-events";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import { pick } from "../../engine/pick";
import type { SessionMessage } from "./session-rows";
import { type ShownRecord, say, show } from "./turns";

/**
 * Leaving out both said and shown gives a turn without steps, which is completed the moment it
 * starts. With both, the words come before the cards.
 */
interface SampleMessage {
  /**
   * The day is an offset that is handed to the business's past function, so the conversations move
   * along with the date instead of ageing.
   */
  at: [day: number, time: ClockTime];
  asked: string;
  surface?: string;
  said?: string;
  shown?: ShownRecord[];
}

/**
 * The label can stay empty because session events pass on a card's kind, id and note, not its
 * label.
 */
const jobCard = (id: string, note?: string): ShownRecord => ({ kind: "project", id, note, label: "" });

/**
 * Each pair is a question and its answer. There are 8 pairs for 24 mornings, so the same ones come
 * round again.
 */
const MORNING_ASKS = [
  ["What needs me today?", "Two to-dos, both about installs. The rest can wait until tomorrow."],
  ["Anything late?", "Nothing is late. **Hoarding, Miller Street** gets close: its permit isn't back."],
  ["Who is on site today?", "Dan and Hamish until midday, then Tevita by himself."],
  ["Did anybody approve anything?", "Priya has approved the registration counter, with a smaller logo."],
  ["What goes out today?", "Twelve banners to Gate 4. Tevita has them on the truck."],
  ["How full is the print queue?", "Nine pieces, about a day's work. The flatbed has room for more."],
  ["Who still owes us an answer?", "Goran, about the gate. You asked him two days ago."],
  ["Do we have enough corflute?", "Seventy sheets, which is enough for this week and next."],
] as const;

/** What the office has asked each morning, for long enough that the first of them have to be fetched. */
const MORNINGS = [...Array(24).keys()].map((index): SampleMessage => {
  const [asked, said] = pick(MORNING_ASKS, index);
  // The index runs from 0 to 23, so the days run from -27 to -4 and end before the office's other
  // messages, which begin at -2. Each morning makes four events: received, started, words,
  // completed. That is 96, more than the 60 of one page.
  return { at: [index - 27, "07:40"], asked, said };
});

/**
 * Used twice below: once the assistant has something to say, and once it has no answer at all, so
 * both outcomes of a check-in are in the sample.
 */
const CHECK_IN: AssistantBanner = "[zovri:check-in] Look whether anything needs them.";

/**
 * Each key becomes the staffId of its messages, and the table lets a person read just those with
 * their own id. Keep each list oldest first: the position becomes part of the message's id, and
 * the session route looks for the last turn from the end of the list.
 */
const CONVERSATIONS: Record<string, SampleMessage[]> = {
  office: [
    ...MORNINGS,
    {
      at: [-2, "09:00"],
      asked: CHECK_IN,
      said: "The proofs for [[project:job-1043|the summit]] have been with the customer for three days. Shall I remind them?",
    },
    { at: [-2, "10:00"], asked: CHECK_IN },
    {
      at: [-2, "10:12"],
      asked: "Yes please. What else is close?",
      surface: "telegram",
      said: "I've reminded them. These two come next:",
      shown: [jobCard("job-1045", "The permit isn't back"), jobCard("job-1042")],
    },
    {
      at: [-1, "16:00"],
      asked: "[zovri:reminder] Due now: ring Amira about the timer for the lightbox",
      said: "It's four o'clock. [[person:person-amira|Amira Haddad]] is in until five.",
    },
    {
      at: [-1, "16:20"],
      asked: "Who knows most about [[project:job-1042|Brightwater Cafe: new shopfront]]?",
      said: [
        "## Who to ask",
        "- **Thu Hà** drew it and knows the colours",
        "- **Lachlan** builds the lightbox",
        "",
        "Their notes are on [the job](/app/jobs/job-1042).",
      ].join("\n"),
    },
  ],
  owner: [
    {
      at: [-1, "18:05"],
      asked: "How did the week go?",
      surface: "sms",
      said: "Well: eleven jobs went out, and two are late.",
    },
  ],
  installer: [
    {
      at: [-3, "06:30"],
      asked: "Where do I park at the convention centre?",
      said: "In the loading dock on the harbour side. The gate opens at 5:30.",
      shown: [jobCard("job-1043")],
    },
  ],
};

/** The printer hasn't asked anything yet. */
export const sampleSessions = ({ past }: Business): SessionMessage[] =>
  Object.entries(CONVERSATIONS).flatMap(([staffId, messages]) =>
    messages.map(({ at: [day, time], asked, surface, said, shown }, index) => ({
      _id: `message-${staffId}-${index}`,
      staffId,
      surface,
      text: asked,
      at: past(day, time),
      turn: { startsAt: past(day, time), steps: [said ? say(said) : [], shown ? show(shown) : []].flat() },
    })),
  );
