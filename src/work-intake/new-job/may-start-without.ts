import { confirm } from "@/screen-kit/dialogs";

interface Unsettled {
  /** Typed to find the customer, while nobody is picked. */
  sought: string;
  isReading: boolean;
  /** There are photos that couldn't be read. */
  isUnread: boolean;
}

/** Asks about all that a new job would lack and may still get, one after another. */
export async function mayStartWithout({ sought, isReading, isUnread }: Unsettled): Promise<boolean> {
  const lacks = [
    {
      what: sought && `“${sought}”`,
      why: "Nobody is picked as its customer yet. Tap them in the list under the name, and the job is theirs.",
    },
    {
      what: isReading && "its lines",
      why: "Zovri is still reading what they sent. Wait a little, and its lines go on the job.",
    },
    {
      what: isUnread && "the photos",
      why: "They couldn't be read, and they aren't kept anywhere. You can try them again first.",
    },
  ];
  for (const { what, why } of lacks)
    if (what && !(await confirm(`Start it without ${what}?`, why, "Start without them", false, "Not yet")))
      return false;
  return true;
}
