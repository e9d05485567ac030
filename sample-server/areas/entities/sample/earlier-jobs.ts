/*
 * Counts out 33 finished jobs, from number 932 down to 900, with installs 220 to 700 days back and
 * the last change ten days after each.
 */
import type { SampleJob } from "./sample-job";

/**
 * The jobs take these in turn. Shop numbers step by 7 within 40, so no two jobs share one.
 */
const WHAT: { name: string; lines: SampleJob["lines"] }[] = [
  { name: "Window decals", lines: { window: 3 } },
  { name: "Sale banners", lines: { banner: 4 } },
  { name: "Lightbox face", lines: { lightbox: 1 } },
  { name: "Opening hours on the door", lines: { frosting: 1 } },
  { name: "Hoarding during the fit-out", lines: { mesh: 5, corflute: 12 } },
];

/** Years of small jobs at one shopping centre, all of them paid. */
export const EARLIER_JOBS: SampleJob[] = Array.from({ length: 33 }, (_, n) => ({
  id: `job-${932 - n}`,
  number: 932 - n,
  name: `${WHAT[n % WHAT.length]?.name}, shop ${1 + ((n * 7) % 40)}`,
  stage: "paid",
  customer: "oakandash",
  venue: "marketplace",
  zone: n % 3 ? "level-1" : "entry",
  lines: WHAT[n % WHAT.length]?.lines ?? {},
  install: -220 - 15 * n,
  quietFor: 210 + 15 * n,
}));
