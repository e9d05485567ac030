/*
 * Builds a self-contained page whose script and app talk by messages. The script says "ready",
 * waits for a message with what to show and a token, fetches the boxes and turns each into a
 * section with five faces. A 401 makes it ask for a new token once; it may ask again after a good
 * reply, which stops a bad token from going round in circles. The scale fits the farthest box
 * edge: with a reach of 10 metres on a screen 390 pixels wide, a metre is 390 / 10 / 2.6 = 15
 * pixels.
 */
import { SYSTEM_FONT } from "../../../src/words/system-font";

/** Draws the boxes that the server names as blocks standing on a floor; a finger turns it. */
const SCRIPT = `
const floor = document.querySelector("main");
const words = document.querySelector("output");
const tell = (message) =>
  (window.ReactNativeWebView ?? parent).postMessage(typeof message === "string" ? message : JSON.stringify(message));

let show = {};
let turn = 30;
let mayAskAgain = true;

async function load(token) {
  const reply = await fetch("/mobile/space/rooms?" + new URLSearchParams(show), {
    headers: { authorization: "Bearer " + token },
  });
  if (reply.status === 401 && mayAskAgain) {
    mayAskAgain = false;
    return tell({ token: "please" });
  }
  mayAskAgain = reply.ok;
  const { title, boxes = [], message } = await reply.json();
  words.textContent = reply.ok ? (boxes.length ? "" : "Nothing is drawn here yet.") : message;
  if (title) tell({ title });
  const reach = Math.max(...boxes.flatMap(({ at, size }) => [0, 2].map((side) => Math.abs(at[side / 2]) + size[side] / 2)));
  floor.style.setProperty("--metre", Math.min(innerWidth, innerHeight) / reach / 2.6 + "px");
  floor.replaceChildren(...boxes.map(block));
}

function block({ name = "", at: [x, z], size: [w, h, d], colour = "var(--block)" }) {
  const made = document.createElement("section");
  made.style.cssText = Object.entries({ x, z, w, h, d, colour }).map(([key, value]) => "--" + key + ":" + value).join(";");
  for (const side of ["north", "south", "west", "east", "top"]) {
    const face = document.createElement("i");
    face.className = side;
    if (side === "top") face.textContent = name;
    made.append(face);
  }
  return made;
}

function makeModel() {
  if (!floor.children.length) return tell({ ar: { error: "Nothing is drawn here yet." } });
  tell({ ar: "making" });
  setTimeout(() => tell({ ar: { url: location.origin + "/mobile/space/model.glb?" + new URLSearchParams(show) } }), 1200);
}

document.addEventListener("message", ({ data }) => {
  const message = JSON.parse(data);
  if (message.show) show = message.show;
  if (message.ar) makeModel();
  else load(message.token).catch(() => (words.textContent = "The rooms can't be reached."));
});
addEventListener("pointermove", ({ buttons, movementX }) => {
  if (buttons) floor.style.setProperty("--turn", (turn -= movementX / 2) + "deg");
});
tell("ready");
`;

/**
 * Sizes come from the properties that block sets in metres, times --metre from load. Since x and z
 * name the middle, half the size comes off: x -2 with w 12 starts at -8 metres. The floor lies in
 * the plane of the page, so depth becomes CSS height, and --up lifts the top. Side faces are
 * hinged on the edge named in transform-origin, which has to match where they are placed. Without
 * preserve-3d on both main and section the blocks would fall flat. The 30deg fallback equals the
 * script's first turn; if they differed, the first drag would jump.
 */
const STYLE = `
:root { --ground: #e9edf2; --floor: #fff; --block: #8fb0e8; --text: #16181d }
:root.dark { --ground: #14171c; --floor: #262b33; --block: #3e5f9e; --text: #f2f3f5 }
html, body { margin: 0; height: 100%; overflow: hidden; background: var(--ground); touch-action: none; user-select: none }
body { color: var(--text); font: 13px ${SYSTEM_FONT} }
main { position: fixed; left: 50%; top: 55%; transform-style: preserve-3d; transform: rotateX(58deg) rotateZ(var(--turn, 30deg)) }
section { position: absolute; transform-style: preserve-3d; width: calc(var(--w) * var(--metre)); height: calc(var(--d) * var(--metre));
  left: calc((var(--x) - var(--w) / 2) * var(--metre)); top: calc((var(--z) - var(--d) / 2) * var(--metre)); --up: calc(var(--h) * var(--metre)) }
i { position: absolute; background: var(--colour); font-style: normal }
.top { inset: 0; display: grid; place-content: center; overflow: hidden; text-align: center; font-size: 11px; font-weight: 600; transform: translateZ(var(--up)) }
.north, .south { left: 0; width: 100%; height: var(--up); transform-origin: bottom; transform: rotateX(-90deg); filter: brightness(.82) }
.west, .east { top: 0; height: 100%; width: var(--up); transform-origin: right; transform: rotateY(90deg); filter: brightness(.9) }
.north { bottom: 100% } .south { bottom: 0 } .west { right: 100% } .east { right: 0 }
output { position: fixed; inset: 45% 24px auto; text-align: center; font-size: 15px }
`;

/** The page that the app shows places in 3D with. It draws nothing until the app says what, and who asks. */
export const spacePage = (theme: string | null): Response =>
  new Response(
    `<!doctype html><html lang="en-AU" class="${theme === "dark" ? "dark" : "light"}"><meta charset="utf-8">` +
      `<meta name="viewport" content="width=device-width"><title>In 3D</title><style>${STYLE}</style>` +
      `<main></main><output></output><script>${SCRIPT}</script></html>`,
    { headers: { "content-type": "text/html; charset=utf-8" } },
  );
