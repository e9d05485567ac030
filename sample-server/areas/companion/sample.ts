/*
 * Makes the sample voice calls. CALLS is written once, with each time as a day offset and a clock
 * time, and sampleCalls turns it into full rows for both the office and the owner. The jobs are
 * shared constants, so a call and the asks in it point at the same ids.
 */
import type { CallAsk, CompanionCall } from "../../../src/records/companion";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";

export interface StoredCall extends CompanionCall {
  /**
   * Whose call it is: companionCallsMade shows a row only to the person with this id, and
   * companion:recent takes it off before answering.
   */
  staffId: string;
}

interface SampleCall extends Pick<CompanionCall, "jobs"> {
  at: [day: number, time: ClockTime];
  seconds: number;
  /**
   * Left out, it becomes phone.
   */
  surface?: string;
  /**
   * May be missing, empty, or hold an ask that got no answer; the samples have all three, so
   * readers must cope with each.
   */
  asks?: CallAsk[];
}

const BRIGHTWATER = { id: "job-1042", label: "JP1042 Brightwater Cafe: new shopfront" };
const SUMMIT = {
  id: "job-1043",
  label: "JP1043 Coastal Futures Summit: stage, registration, wayfinding and sponsor walls for all three halls",
};
const HOARDING = { id: "job-1045", label: "JP1045 Hoarding, Miller Street" };

/** What the people who run the business asked the assistant by voice, newest first. */
const CALLS: SampleCall[] = [
  {
    at: [-1, "07:52"],
    seconds: 94,
    asks: [
      {
        asked: "Where's the Brightwater shopfront up to?",
        said: "The lightbox is being built, and the rest is printed.",
        done: [{ summary: "Looked at Brightwater Cafe: new shopfront", jobId: BRIGHTWATER.id }],
      },
      {
        asked: "The order number for the hoarding ends in 41, not 14",
        said: "Fixed. It's 4500128841 now.",
        done: [{ summary: "Changed the customer's order number to 4500128841", jobId: HOARDING.id }],
        undo: "change-order-number",
      },
    ],
    jobs: [BRIGHTWATER, HOARDING],
  },
  {
    at: [-2, "16:20"],
    seconds: 312,
    surface: "computer",
    asks: [
      {
        asked:
          "For the summit, who is bringing the wayfinding to hall B, and does the night crew know about the lift being out?",
        said: "Skyhook Rigging brings it. Nobody has told the night crew about the lift yet.",
        done: [
          { summary: "Looked at the install plan", jobId: SUMMIT.id },
          { summary: "Read 4 comments about the lift at Wharfside Convention Centre" },
        ],
      },
    ],
    jobs: [SUMMIT],
  },
  { at: [-3, "11:05"], seconds: 6 },
  {
    at: [-5, "06:40"],
    seconds: 41,
    asks: [{ asked: " ", said: "I didn't catch that. Say it again?" }, { asked: "What's on today?" }],
    jobs: [],
  },
  { at: [-6, "13:15"], seconds: 75, asks: [{ asked: "How many corflutes are left on the shelf?", said: "About 60." }] },
  { at: [-9, "17:48"], seconds: 20, asks: [], jobs: [HOARDING] },
  { at: [-20, "09:30"], seconds: 130, asks: [{ asked: "Any installs next week?", said: "Three of them." }] },
];

/**
 * Both people get the same seven calls, kept apart by their ids: office-call-1 and owner-call-1
 * are both the call of 94 seconds. The number is the place in CALLS, so putting a call in front
 * shifts the ids of those after it. None is live, so the end address leaves them alone.
 */
export const sampleCalls = ({ at }: Business): StoredCall[] =>
  ["office", "owner"].flatMap((staffId) =>
    CALLS.map(({ at: when, surface = "phone", ...call }, index) => ({
      ...call,
      _id: `${staffId}-call-${index + 1}`,
      staffId,
      at: at(...when),
      surface,
      live: false,
    })),
  );
