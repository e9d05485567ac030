/*
 * Holds the sample news that the what's-new list is made from. Items have an age in weeks instead
 * of a date, so the list looks the same whenever it is read. An item with a `page` is left out
 * under "For me" for a role that may not open that page.
 */
import type { WhatsNewItem } from "../../../src/records/whats-new";

/**
 * The two omitted members are made when the list is answered: an id such as `news-0-1`, and the
 * label of the kind.
 */
interface News extends Omit<WhatsNewItem, "id" | "kindLabel"> {
  /**
   * 0 is the current week. The list shows six weeks unless asked for another number, so 5 is the
   * oldest age in it.
   */
  weeksAgo: number;
  /**
   * Compared letter for letter, so another spelling becomes an area of its own with its own count.
   */
  area: string;
  big?: true;
  /** Only those who have it are told under "For me". */
  page?: string;
}

/**
 * Sets neither `page` nor `big`, so a fix made here is told to everybody and stays out of the big
 * group.
 */
const fixed = (weeksAgo: number, area: string, title: string, body: string): News => ({
  weeksAgo,
  area,
  title,
  body,
  kind: "fixed",
});

/** Six weeks of changes. */
export const NEWS: News[] = [
  {
    weeksAgo: 0,
    area: "Artwork",
    big: true,
    kind: "new",
    icon: "send",
    forLabels: ["Office", "Design"],
    title: "Customers approve artwork on their own page",
    body: "They see every line with its artwork and say yes there. You hear of it at once.",
    picture: { src: "/api/guides/shots/3", alt: "The customer's page with three proofs", width: 640, height: 480 },
    href: "/app/jobs",
    guideLink: { href: "/app/guides/send-artwork-to-approve" },
  },
  {
    weeksAgo: 0,
    area: "Calendar",
    kind: "better",
    icon: "calendar",
    title: "Install days move with their lines",
    body: "Change the day on the calendar, and the job follows.",
    href: "/app/calendar",
  },
  fixed(0, "Jobs", "Long job names no longer push the price off the screen", "Seen on small phones."),
  {
    weeksAgo: 1,
    area: "Production",
    kind: "new",
    icon: "printer",
    page: "print-queue",
    title: "Count pieces on the print queue with one thumb",
    body: "Tap how many are done, and take it back when you slip.",
    href: "/app/print-queue",
  },
  {
    weeksAgo: 2,
    area: "Money",
    big: true,
    kind: "better",
    icon: "dollar",
    title: "Quotes say what has changed since the last one",
    body: "Line by line, so that nobody has to compare two papers.",
  },
  fixed(2, "Mail", "Replies keep the right mailbox", "They went from the team's address now and then."),
  fixed(2, "Calendar", "Events over midnight end on the right day", ""),
  {
    weeksAgo: 3,
    area: "Purchases",
    kind: "new",
    icon: "package",
    page: "purchases",
    title: "Orders remember their supplier's price",
    body: "",
    href: "/somewhere/else",
  },
  {
    weeksAgo: 4,
    area: "Venues",
    kind: "better",
    title: "Docks show their hours",
    body: "With who to ring.",
    icon: "truck",
  },
  {
    weeksAgo: 5,
    area: "Assistant",
    kind: "new",
    title: "Talk to your assistant like on the phone",
    body: "Under More, Call Zovri.",
    href: "/app/assistant",
  },
];
