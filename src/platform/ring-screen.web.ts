import type { RingCard } from "@/records/ring";
import { SYSTEM_FONT } from "@/records/system-font";
import { element, showOverApp } from "./system-dialog.web";

interface RingChoices {
  answer(): void;
  decline(): void;
  choose(action: string): void;
}

const HANDSET = encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#fff" stroke-width="5"><path d="M4.5 16v-3.5a9 5 0 0 1 15 0V16" stroke-linejoin="round"/></svg>',
);

/** A phone's own call screen, dark whatever the theme. */
const STYLE = `
dialog {
  box-sizing: border-box; width: 100vw; height: 100dvh; max-width: none; max-height: none; padding: 64px 24px 40px;
  border: 0; background: linear-gradient(#23262f, #101114); color: #fff; font: 17px/24px ${SYSTEM_FONT};
  text-align: center; overflow-wrap: anywhere;
}
dialog[open] { display: flex; flex-direction: column; align-items: center; }
dialog::backdrop { background: #101114; }
h2 { margin: 0; font-size: 34px; line-height: 42px; font-weight: 600; }
p { margin: 8px 0 0; color: #fffb; }
p.title { flex: 1; max-width: 360px; margin-top: 40px; color: #fff; font-size: 20px; line-height: 28px; overflow-y: auto; }
div { display: flex; justify-content: center; gap: 12px; width: 100%; max-width: 360px; }
div.calls { justify-content: space-between; margin-top: 32px; }
button { border: 0; color: #fff; font: inherit; cursor: pointer; }
dialog:focus { outline: none; }
button:focus-visible { outline: 3px solid #fff; outline-offset: 3px; }
.quick button { flex: 1; min-height: 52px; border-radius: 26px; background: #fff2; }
.calls button { padding: 0; background: none; font-size: 15px; width: 104px; }
.calls button::before {
  content: ""; display: block; width: 76px; height: 76px; margin: 0 auto 8px; border-radius: 50%;
  background: url("data:image/svg+xml,${HANDSET}") center / 38px no-repeat #ff3b30;
}
.calls button.answer::before { rotate: -135deg; background-color: #34c759; }
@media (prefers-reduced-motion: no-preference) {
  .calls button.answer::before { animation: ring 1.2s infinite; }
  @keyframes ring { 70% { box-shadow: 0 0 0 22px transparent; } from { box-shadow: 0 0 0 0 #34c75999; } }
}`;

/** Fills the page with a ring, over everything the app draws. Gives the way to close it. */
export function showRing(ring: RingCard, { answer, decline, choose }: RingChoices): () => void {
  const title = element("p", ring.title);
  title.className = "title";
  const dialog = element(
    "dialog",
    "",
    element("h2", "Zovri"),
    element("p", ring.test ? "Test call" : "is calling you"),
    title,
    rowOf(
      "quick",
      button("Got it", () => choose("got_it")),
      button("Remind me", () => choose("remind")),
    ),
    rowOf("calls", button("Decline", decline), button("Answer", answer, "answer")),
  );
  dialog.ariaLabel = `Zovri is calling: ${ring.title}`;
  dialog.tabIndex = -1;
  dialog.oncancel = (event) => {
    event.preventDefault();
    decline();
  };
  showOverApp(dialog, STYLE);
  // Not a button: whoever is typing when it rings must not answer it by that.
  dialog.focus();
  return () => dialog.close();
}

function rowOf(className: string, ...buttons: HTMLElement[]) {
  const row = element("div", "", ...buttons);
  row.className = className;
  return row;
}

function button(label: string, onClick: () => void, className = "") {
  const made = element("button", label);
  made.className = className;
  made.onclick = onClick;
  return made;
}
