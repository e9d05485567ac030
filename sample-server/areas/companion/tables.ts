import type { CompanionCall } from "../../../src/records/companion";
import { type Row, table } from "../../engine/table";

interface StoredCall extends CompanionCall {
  staffId: string;
}

/** Everybody's own voice calls. */
export const companionCallsMade = table<StoredCall>(
  "companion-call",
  ({ at }) => [
    {
      _id: "companion-call-1",
      staffId: "office",
      at: at(-1, "07:52"),
      seconds: 94,
      live: false,
      surface: "phone",
      asks: [
        {
          asked: "Where's the Brightwater shopfront up to?",
          said: "The lightbox is being built, and the rest is printed.",
          done: [{ summary: "Looked at Brightwater Cafe: new shopfront", jobId: "job-1042" }],
        },
      ],
      jobs: [{ id: "job-1042", label: "JP1042 Brightwater Cafe: new shopfront" }],
    },
  ],
  (call, { _id }) => (call.staffId === _id ? call : undefined),
);

/** How hard the assistant thinks for each person, under their id. */
export const talkSettings = table<Row & { intelligence: string }>("talk-settings", () => []);
