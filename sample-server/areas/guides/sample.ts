/*
 * Holds the guides that the sample server offers. The first is written out in full, with tips, a
 * film and a walk through pictures; the others come from `guide`, which turns short texts into
 * steps by way of `titled` and `steps`. The ids of steps follow from their place in the list, and
 * the walk's beats point to steps by these ids, so moving a step changes what a beat refers to.
 */
import type { GuideRecord } from "../../../src/records/guides";

/**
 * `film` gives way to `hasFilm`: the film's addresses depend on the server's origin and are put in
 * when a guide is asked for.
 */
interface SampleGuide extends Omit<GuideRecord, "film"> {
  /**
   * Has to be unique, as `guides:get` takes the first match. The tasks for new staff name guides
   * by it as well.
   */
  slug: string;
  summary: string;
  icon: string;
  /**
   * Guides are grouped by this text, so it has to be spelt the same throughout a group.
   */
  area: string;
  hasFilm?: boolean;
}

/**
 * The first four steps get the ids “open”, “send”, “approve” and “after”, whatever they say; a
 * fifth gets “step-4”. `at` stays undefined where none is given.
 */
const steps = (...all: [title: string, body: string, at?: number][]) =>
  all.map(([title, body, at], index) => ({
    id: ["open", "send", "approve", "after"][index] ?? `step-${index}`,
    title,
    body,
    at,
  }));

/** The first sentence is what to do, the rest says more of it. */
const titled = (words: string): [title: string, body: string] => {
  // “Tap Use. It goes on the line that it is for.” becomes the title “Tap Use” and one further
  // sentence. A full stop splits only before a space or at the end.
  const [title = "", ...more] = words.split(/\. |\.$/).filter(Boolean);
  // Splitting took the full stops away, so the body gets them back. A lone sentence leaves the
  // body empty.
  return [title, more.map((sentence) => `${sentence}.`).join(" ")];
};

/**
 * Each text in `how` is one step. The summary doubles as the intro, and there are no tips, walk or
 * film.
 */
const guide = (
  area: string,
  slug: string,
  title: string,
  icon: string,
  summary: string,
  ...how: string[]
): SampleGuide => ({
  slug,
  title,
  icon,
  area,
  summary,
  intro: summary,
  steps: steps(...how.map(titled)),
});

/** How to use the app, in a few words each. */
export const GUIDES: SampleGuide[] = [
  {
    area: "Artwork",
    slug: "send-artwork-to-approve",
    title: "Send artwork to approve",
    icon: "send",
    summary: "The customer sees it on their own page and says yes there.",
    intro: "Nobody has to print a proof or hunt for an answer in their mail: it stands on the line.",
    hasFilm: true,
    steps: steps(
      ["Open the line's artwork", "On the job, tap the line and then Artwork.", 0],
      ["Send it to the customer", "Add the print file, and then tap Send to customer on the job.", 4],
      ["They approve it", "You hear of it at once, and the line moves on by itself.", 8],
    ),
    tips: [
      "A photo of the printed sample does as well.",
      "When they want a change, write down which: the next version shows it.",
    ],
    walk: {
      beats: [
        {
          step: "open",
          kind: "click",
          shot: "/api/guides/shots/1",
          box: [0.08, 0.35, 0.4, 0.12],
          words: "This is the line.",
          action: "Click the line",
        },
        {
          step: "send",
          kind: "click",
          shot: "/api/guides/shots/2",
          box: [0.55, 0.75, 0.35, 0.14],
          words: "Here stands its artwork, with what can be done with it.",
          action: "Click Add",
        },
        { step: "approve", kind: "look", shot: "/api/guides/shots/3", words: "That's what the customer sees." },
      ],
    },
  },
  guide(
    "Artwork",
    "artwork-from-mail",
    "Put artwork from a mail on its line",
    "mail",
    "What customers send is offered on the job's overview.",
    "Open the job. What came in stands at the top.",
    "Tap Use. It goes on the line that it is for.",
  ),
  guide(
    "Artwork",
    "photos",
    "Take photos on site",
    "image",
    "They go on the job, for everybody to see.",
    "Open the job and tap Photo.",
  ),
  guide(
    "Jobs",
    "first-job",
    "Start your first job",
    "briefcase",
    "From what a customer wants to a quote.",
    "Tap New job. Say who it is for and what they want.",
    "Look over the lines. Zovri has priced what it knows.",
    "Send the quote. It becomes a job once they say yes.",
  ),
  guide("Jobs", "steps", "See how far a line is", "workflow", "Every line has its steps.", "Open the job's Items tab."),
  guide(
    "Jobs",
    "install-days",
    "Move an install day",
    "calendar",
    "The lines move with it.",
    "Tap the day on the job.",
  ),
  guide(
    "Money",
    "quotes",
    "Send a quote",
    "dollar",
    "By email, as a link or on paper.",
    "Open Quote / invoice.",
    "Tap Send quote.",
  ),
  guide(
    "Money",
    "invoices",
    "Issue an invoice",
    "receipt",
    "A deposit first, the rest at the end.",
    "Tap New invoice.",
  ),
  guide(
    "Money",
    "orders",
    "Order from a supplier",
    "package",
    "And see when it arrives.",
    "Open Costs & margin on the job.",
  ),
  guide(
    "On the road",
    "certificates",
    "Keep your certificates with you",
    "shield",
    "You are told before they run out.",
    "Take a photo.",
  ),
  guide(
    "On the road",
    "directions",
    "Find the loading dock",
    "truck",
    "With its hours and who to ring.",
    "Open the job's Install tab and tap Site. It stands under Where the van goes.",
  ),
  guide(
    "On the road",
    "location",
    "Share where you are",
    "map",
    "In work hours, and on the jobs that you are at.",
    "Switch it on under More.",
  ),
];
