/** A guide on a list. */
export interface GuideCard {
  slug: string;
  title: string;
  summary?: string;
  icon?: string;
  hasFilm?: boolean;
}

export interface GuideList {
  /** The one to begin with. */
  startHere: GuideCard;
  areas: { area: string; guides: GuideCard[] }[];
}

/** What a question has found: a guide, one of its steps, or its tips. */
export interface GuideHit {
  slug: string;
  kind: "guide" | "step" | "tip";
  stepId?: string;
  stepNumber?: number;
  guideTitle: string;
  heading: string;
  snippet?: string;
  icon?: string;
}

export interface GuideStep {
  id: string;
  title: string;
  body: string;
  /** The second of the film in which it begins. */
  at?: number;
}

/** One picture of a walk through the app. */
export interface WalkBeat {
  /** The step that it belongs to. */
  step?: string;
  /** "click" and "type" want the ringed place tapped; anything else is looked at. */
  kind: string;
  shot?: string;
  /** What is ringed: its left, top, width and height as parts of the picture's. */
  box?: [x: number, y: number, w: number, h: number];
  words: string;
  action?: string;
}

export interface GuideRecord {
  title: string;
  intro?: string;
  /** Where to begin. */
  step?: string;
  film?: { video: string; poster?: string };
  steps: GuideStep[];
  tips?: string[];
  walk?: { beats: WalkBeat[] };
}
