/*
 * Serves the guides from the fixed list in `GUIDES`: all of them as cards by area, the hits of a
 * search, one in full, and the pictures and film that go with them. `guides:get` hands out
 * addresses on the server's origin, which the two routes wrapped in `anyone` then answer. Nothing
 * is stored or changed.
 */
import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import type { GuideCard, GuideHit } from "../../../src/records/guides";
import type { guidesCalls } from "../../../src/server-calls/guides";
import { type Addresses, anyone } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { fold, matches } from "../../engine/search";
import { drawnPhoto } from "../drive/drawn-pictures";
import { GUIDES } from "./sample";

type SampleGuide = (typeof GUIDES)[number];

/**
 * Leaves out the steps and tips, and fills in `hasFilm` where the sample omits it.
 */
const asCard = ({ slug, title, summary, icon, hasFilm = false }: SampleGuide): GuideCard => ({
  slug,
  title,
  summary,
  icon,
  hasFilm,
});

const START_HERE = "first-job";
/** They say nothing of what somebody wants to know. */
const SMALL_WORDS = /\b(how|do|does|can|i|we|a|an|the|to|of|my|where|what|is|s)\b/g;

/** The guide itself, its steps and its tips, as far as they hold a word of the question. */
function answersIn(guide: SampleGuide, words: string[]): GuideHit[] {
  const { slug, title: guideTitle, icon, summary } = guide;
  const about = { slug, guideTitle, icon };
  // All words must be in the same texts: one in the title and another in a tip make no hit.
  const holds = (...texts: string[]) => words.every((word) => matches(word, ...texts));
  return [
    ...(holds(guideTitle, summary)
      ? [{ ...about, kind: "guide" as const, heading: guideTitle, snippet: summary }]
      : []),
    ...guide.steps.flatMap(({ id: stepId, title: heading, body: snippet }, index) =>
      holds(heading, snippet)
        ? [{ ...about, kind: "step" as const, stepId, stepNumber: index + 1, heading, snippet }]
        : [],
    ),
    ...(guide.tips ?? [])
      .filter((tip) => holds(tip))
      .map((snippet) => ({ ...about, kind: "tip" as const, heading: "Tips", snippet })),
  ];
}

/**
 * Resolved from the working directory, so the server has to be started in the folder above
 * `sample-server`.
 */
const FILM = resolve("sample-server/areas/guides/send-artwork.mp4");

export const guidesAnswers: Answers<typeof guidesCalls> & Addresses = {
  "guides:list": () => {
    // A set keeps the order in which the areas first appear in `GUIDES`.
    const areas = [...new Set(GUIDES.map(({ area }) => area))];
    return {
      startHere: asCard(GUIDES.find(({ slug }) => slug === START_HERE) ?? (GUIDES[0] as SampleGuide)),
      areas: areas.map((area) => ({ area, guides: GUIDES.filter((guide) => guide.area === area).map(asCard) })),
    };
  },

  "guides:search": ({ q }) => {
    // “send the quote” leaves “send” and “quote”.
    const words = fold(q).replace(SMALL_WORDS, " ").split(" ").filter(Boolean);
    // Without this check, a question of small words alone would find everything, since `every` is
    // true of an empty list.
    return words.length ? GUIDES.flatMap((guide) => answersIn(guide, words)) : [];
  },

  "guides:get": ({ slug, step }, { origin }) => {
    const found = GUIDES.find((guide) => guide.slug === slug);
    if (!found) return null;
    const { title, intro, steps, tips, walk, hasFilm } = found;
    const film = hasFilm ? { video: `${origin}/api/guides/film`, poster: `${origin}/api/guides/shots/0` } : undefined;
    // A step that the guide doesn't have comes back as undefined.
    return { title, intro, steps, tips, walk, film, step: steps.find(({ id }) => id === step)?.id };
  },

  /** The film's page asks for a part of it, without a sign-in. */
  "GET /api/guides/film": anyone((_server, request) => {
    const bytes = readFileSync(FILM);
    const [, from = "0", to = ""] = /bytes=(\d+)-(\d*)/.exec(request.headers.get("range") ?? "") ?? [];
    // Both ends count: `bytes=0-99` gives 100 bytes, hence the `+ 1` below. With no end, or no
    // range at all, it runs to the last byte.
    const [first, last] = [Number(from), to ? Number(to) : bytes.length - 1];
    return new Response(new Uint8Array(bytes.subarray(first, last + 1)), {
      status: 206,
      headers: {
        "content-type": "video/mp4",
        "accept-ranges": "bytes",
        "content-range": `bytes ${first}-${last}/${bytes.length}`,
      },
    });
  }),

  "GET /api/guides/shots/:shot": anyone(
    (_server, _request, shot) =>
      new Response(drawnPhoto(`guide ${shot}`), { headers: { "content-type": "image/png" } }),
  ),
};
