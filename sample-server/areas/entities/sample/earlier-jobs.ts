import type { SampleJob } from "./jobs";

const WHAT = [
  "Window decals",
  "Sale banners",
  "Lightbox face",
  "Opening hours on the door",
  "Hoarding during the fit-out",
];

/** Years of small jobs at one shopping centre, all of them paid. */
export const EARLIER_JOBS: SampleJob[] = Array.from({ length: 33 }, (_, n) => ({
  id: `job-${932 - n}`,
  number: 932 - n,
  name: `${WHAT[n % WHAT.length]}, shop ${1 + ((n * 7) % 40)}`,
  stage: "paid",
  customer: "oakandash",
  venue: "marketplace",
  zone: n % 3 ? "level-1" : "entry",
  lines: {},
  install: -220 - 15 * n,
  quietFor: 210 + 15 * n,
}));
