/** Draws a printer or cutter out of boxes. Its carriage runs while it works; a finger turns it where the app lets it. */
const SCRIPT = `
const query = new URLSearchParams(location.search);
const machine = document.querySelector("main");
const look = ({ working, dim, visible = true }) => {
  machine.classList.toggle("working", Boolean(working));
  machine.classList.toggle("dim", Boolean(dim));
  machine.classList.toggle("still", !visible);
};
look({ working: query.get("working") === "1", dim: query.get("dim") === "1" });
machine.classList.toggle("flat", query.get("model") === "flatbed");
let turn = -28;
if (query.get("turn") === "1")
  addEventListener("pointermove", ({ buttons, movementX }) => {
    if (buttons) machine.style.setProperty("--turn", (turn += movementX / 2) + "deg");
  });
document.addEventListener("message", ({ data }) => look(JSON.parse(data)));
(window.ReactNativeWebView ?? parent).postMessage("ready");
`;

/**
 * Each box is set by its width, height, depth and --y, which is where its bottom edge lies. The
 * body, 13vw high with --y at 8vw, reaches from -5vw to 8vw, so the carriage with --y at -5vw
 * stands right on top of it. The script mostly toggles classes: working runs the carriage, still
 * pauses it where it is, and flat lays the sheet down. The -28deg that --turn falls back on has to
 * match the script's starting turn, or the first drag would make the machine jump.
 */
const STYLE = `
:root { --ground: #e9edf2; --body: #5b6675; --lid: #c6ced9; --sheet: #fff }
:root.dark { --ground: #22252e; --body: #3c4452; --lid: #6d7889; --sheet: #d6dbe3 }
html, body { margin: 0; height: 100%; overflow: hidden; background: var(--ground); touch-action: none }
main { position: fixed; left: 50%; top: 58%; width: 0; height: 0; transform-style: preserve-3d; transform: rotateX(-18deg) rotateY(var(--turn, -28deg)) }
main.dim { opacity: .5 }
div { position: absolute; transform-style: preserve-3d; width: var(--w); height: var(--h); left: calc(var(--w) / -2); top: calc(var(--y) - var(--h)) }
i { position: absolute; inset: 0; background: var(--colour) }
.front { transform: translateZ(calc(var(--d) / 2)) } .back { transform: translateZ(calc(var(--d) / -2)) }
.side { width: var(--d); left: calc((var(--w) - var(--d)) / 2); filter: brightness(.8) }
.left { transform: rotateY(90deg) translateZ(calc(var(--w) / -2)) } .right { transform: rotateY(90deg) translateZ(calc(var(--w) / 2)) }
.top { height: var(--d); top: calc(var(--d) / -2); transform: rotateX(90deg); filter: brightness(1.15) }
.body { --w: 46vw; --h: 13vw; --d: 15vw; --y: 8vw; --colour: var(--body) }
.carriage { --w: 8vw; --h: 4vw; --d: 13vw; --y: -5vw; --colour: var(--lid) }
.sheet { --w: 34vw; --h: 12vw; --d: .4vw; --y: 9vw; --colour: var(--sheet); transform: translateZ(9vw) }
.flat .sheet { transform: translateY(-14vw) rotateX(90deg) }
.working .carriage { animation: run 1.6s ease-in-out infinite alternate }
.still * { animation-play-state: paused !important }
@keyframes run { from { transform: translateX(-17vw) } to { transform: translateX(17vw) } }
`;

/**
 * The name is the class that picks size and colour in STYLE. There is no bottom face, as the
 * machine is seen from above; "side" sets the width to the depth, and "left" or "right" then turns
 * the face outwards.
 */
const box = (name: string) => {
  const sides = ["front", "back", "side left", "side right", "top"].map((side) => `<i class="${side}"></i>`);
  return `<div class="${name}">${sides.join("")}</div>`;
};

/**
 * Anything but "dark", null included, gives the light theme. The script has to come after main,
 * which it looks up as soon as it runs; the other query values are read there, in the browser.
 */
export const machinePage = (theme: string | null): Response =>
  new Response(
    `<!doctype html><html lang="en-AU" class="${theme === "dark" ? "dark" : "light"}"><meta charset="utf-8">` +
      `<meta name="viewport" content="width=device-width"><title>Machine</title><style>${STYLE}</style>` +
      `<main>${["body", "sheet", "carriage"].map(box).join("")}</main><script>${SCRIPT}</script></html>`,
    { headers: { "content-type": "text/html; charset=utf-8" } },
  );
