import type { RingButton, RingCard } from "@/records/ring";
import { ringView } from "@/records/ring-view";
import { inHtml } from "@/words/in-html";
import { SYSTEM_FONT } from "@/words/system-font";

/** How far a ring is: its answer is on its way, or got lost. */
export type RingStage = "ringing" | "answered" | "telling" | "lost";

const HANDSET = encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#fff" stroke-width="5"><path d="M4.5 16v-3.5a9 5 0 0 1 15 0V16" stroke-linejoin="round"/></svg>',
);

/** A phone's own call screen, dark whatever the theme. */
const STYLE = `
main {
  box-sizing: border-box; position: fixed; inset: 0; overflow-y: auto; padding: min(64px, 8vh) 24px 0;
  display: flex; flex-direction: column; align-items: center; gap: 8px;
  background: linear-gradient(#23262f, #101114 55%); color: #fff; font: 17px/24px ${SYSTEM_FONT};
  text-align: center; overflow-wrap: anywhere; user-select: none; -webkit-user-select: none;
}
h1 { margin: 0; font-size: 34px; line-height: 42px; font-weight: 600; }
h2 { margin: 0; font-size: 20px; line-height: 28px; font-weight: 400; }
p { margin: 0; color: #fffb; }
main > * { flex-shrink: 0; }
section { flex-grow: 1; max-width: 360px; margin: 3vh 0 8px; }
section p { margin-top: 16px; font-size: 19px; line-height: 27px; }
nav { display: flex; flex-wrap: wrap; justify-content: center; gap: 12px; width: 100%; max-width: 360px; }
a { box-sizing: border-box; color: #fff; text-decoration: none; -webkit-tap-highlight-color: transparent; }
a:active { opacity: 0.7; }
a:focus-visible { outline: 3px solid #fff; outline-offset: 3px; }
.pills a {
  flex: 1 1 40%; display: flex; align-items: center; justify-content: center; min-height: 52px; padding: 4px 16px;
  border-radius: 26px; background: #fff2;
}
/* They stay in sight, however much there is to read. */
.calls {
  justify-content: space-around; position: sticky; bottom: 0; padding: 24px 0 min(56px, 7vh);
  background: linear-gradient(transparent, #101114 24px);
}
.calls a { width: 104px; font-size: 15px; }
.calls a::before {
  content: ""; display: block; width: 76px; height: 76px; margin: 0 auto 8px; border-radius: 50%;
  background: url("data:image/svg+xml,${HANDSET}") center / 38px no-repeat #ff3b30;
}
.calls a[href="ring:answer"]::before { transform: rotate(-135deg); background-color: #34c759; }
@media (prefers-reduced-motion: no-preference) {
  .calls a[href="ring:answer"]::before { animation: ring 1.2s infinite; }
  @keyframes ring { from { box-shadow: 0 0 0 0 #34c75999; } 70% { box-shadow: 0 0 0 22px transparent; } }
}`;

const ANY_RING: RingButton[] = [
  { action: "got_it", label: "Got it" },
  { action: "remind", label: "Remind me" },
];

/** The answers that the page offers; its button "ring:0" is the first. */
export function answersOnPage(ring: RingCard): RingButton[] {
  const { answers } = ringView(ring);
  return answers.length ? answers : ANY_RING;
}

const LOST = "Your answer may not have arrived. Check your signal and choose it again.";

/** The words of buttons, by the ends of their links. */
type Links = Record<string, string>;

const STAGES: Record<RingStage, { status: string; pills?: Links; calls?: Links }> = {
  ringing: { status: "is calling you", calls: { decline: "Decline", answer: "Answer" } },
  answered: { status: "On a call with you", pills: { open: "Open it" }, calls: { close: "End" } },
  telling: { status: "Telling Zovri…", pills: { close: "Close" } },
  lost: { status: "Couldn't tell Zovri", pills: { close: "Close" } },
};

/** What a ring fills the screen with, over the phone's lock as well. Nothing that it says can become a link. */
export function ringPage(ring: RingCard, stage: RingStage): string {
  const { title, words } = ringView(ring);
  const { status, pills, calls } = STAGES[stage];
  const isOn = stage === "ringing" || stage === "answered";
  const says = { ringing: "", answered: words, telling: "", lost: LOST }[stage];
  const answers = stage === "telling" ? [] : answersOnPage(ring).map(({ label }) => label);
  return `<!doctype html><meta name="viewport" content="width=device-width"><style>${STYLE}</style>
<main><h1>Zovri</h1><p>${ring.test && isOn ? "Test call" : status}</p>
<section><h2>${inHtml(title)}</h2><p>${inHtml(says)}</p></section>
<nav class="pills">${links({ ...Object.fromEntries(answers.entries()), ...pills })}</nav><nav class="calls">${links(calls)}</nav></main>`;
}

const links = (buttons: Links = {}): string =>
  Object.entries(buttons)
    .map(([id, label]) => `<a role="button" href="ring:${id}">${inHtml(label)}</a>`)
    .join("");
