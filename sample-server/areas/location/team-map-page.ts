/*
 * Builds a page that draws people as pins on an SVG map, with style and script inline. On load the
 * script posts "ready" to the React Native web view or the parent frame, then waits for messages
 * whose JSON holds people. A message or a resize redraws everything; a tap sets chosen, by id, so
 * the choice outlives a redraw. The scale fits everybody in, but spans at least 0.01 degrees: one
 * person in a window of 400 by 800 gets the lesser of 280 / 0.01 and 670 / 0.01, so 28000 dots to
 * a degree. Pins that would overlap move down by 46.
 */
import { SYSTEM_FONT } from "../../../src/words/system-font";

/** Streets that nobody lives in, with the people where they are to each other. */
const SCRIPT = `
const map = document.querySelector("svg");
const words = document.querySelector("output");
let people = [];
let chosen;

const draw = (name, attributes, text) => {
  const part = document.createElementNS("http://www.w3.org/2000/svg", name);
  for (const [key, value] of Object.entries(attributes)) part.setAttribute(key, value);
  if (text) part.textContent = text;
  return part;
};

function show() {
  const { innerWidth: width, innerHeight: height } = window;
  map.setAttribute("viewBox", [0, 0, width, height]);
  map.replaceChildren();
  if (!people.length) return;
  const middle = (values) => (Math.min(...values) + Math.max(...values)) / 2;
  const span = (values) => Math.max(...values) - Math.min(...values);
  const lats = people.map(({ lat }) => lat);
  const lngs = people.map(({ lng }) => lng);
  const [lat, lng] = [middle(lats), middle(lngs)];
  const squeeze = Math.cos((lat * Math.PI) / 180);
  // In dots to a degree; one person alone gets a few streets around them.
  const scale = Math.min((height - 130) / Math.max(span(lats), 0.01), (width - 120) / Math.max(span(lngs) * squeeze, 0.01));
  const x = (value) => width / 2 + (value - lng) * squeeze * scale;
  const y = (value) => height / 2 - (value - lat) * scale;

  const block = [0.0025, 0.005, 0.01, 0.02, 0.05, 0.1, 0.5, 1, 5].find((size) => size * scale > 26) ?? 20;
  for (let line = -40; line <= 40; line += 1) {
    const street = { class: line % 4 ? "street" : "road" };
    const across = y((Math.round(lat / block) + line) * block);
    const down = x((Math.round(lng / block) + line) * block);
    map.append(draw("path", { ...street, d: "M0 " + across + "L" + width + " " + (across - width / 9) }));
    map.append(draw("path", { ...street, d: "M" + down + " 0L" + (down + height / 9) + " " + height }));
  }

  const taken = [];
  for (const person of people) {
    const at = { x: x(person.lng), y: y(person.lat) };
    while (taken.some((other) => Math.abs(other.x - at.x) < 70 && Math.abs(other.y - at.y) < 46)) at.y += 46;
    taken.push(at);
    const pin = draw("g", { transform: "translate(" + at.x + " " + at.y + ")", role: "button", "aria-label": person.name });
    const initials = person.name.split(" ").map((word) => word[0]).slice(0, 2).join("");
    pin.append(draw("circle", { r: 16, class: person.driving ? "driving" : "" }));
    pin.append(draw("text", { y: 4, class: "initials" }, initials));
    pin.append(draw("text", { y: 31 }, person.name.split(" ")[0]));
    pin.onclick = () => { chosen = person.id; say(); };
    map.append(pin);
  }
  say();
}

function say() {
  const person = people.find(({ id }) => id === chosen);
  words.textContent = person ? person.name + ": " + person.where : "";
}

document.addEventListener("message", ({ data }) => {
  people = JSON.parse(data).people ?? [];
  show();
});
addEventListener("resize", show);
(window.ReactNativeWebView ?? parent).postMessage("ready");
`;

/**
 * The dark class on the root element swaps all six colours, so the rules below it name only
 * variables. The script gives every fourth line the class road, which is 8 wide; the others have
 * the class street, which has no rule of its own, and keep the 3 of path. Names get an outline in
 * the colour of the ground, painted first so that it lies behind the letters and keeps them
 * readable over streets; initials sit on the pin and go without. Streets run past the edges, hence
 * the hidden overflow. When say writes an empty text, output:empty hides the box.
 */
const STYLE = `
:root { --ground: #e9edf2; --street: #fff; --text: #16181d; --pin: #2b63c6; --driving: #a34a00; --ink: #fff }
:root.dark { --ground: #1d2128; --street: #2f3540; --text: #f2f3f5; --pin: #8db2f7; --driving: #f0a868; --ink: #10131a }
html, body { margin: 0; height: 100%; overflow: hidden; background: var(--ground); font: 13px ${SYSTEM_FONT} }
svg { width: 100%; height: 100% }
path { stroke: var(--street); stroke-width: 3 }
.road { stroke-width: 8 }
circle { fill: var(--pin); stroke: var(--street); stroke-width: 2 }
.driving { fill: var(--driving) }
text { fill: var(--text); text-anchor: middle; font-weight: 600; paint-order: stroke; stroke: var(--ground); stroke-width: 3 }
.initials { fill: var(--ink); stroke: none }
output { position: fixed; inset: auto 8px 8px; padding: 8px 12px; border-radius: 10px; background: var(--street); color: var(--text) }
output:empty { display: none }
`;

/** The map that the app shows of whoever shares their location. It knows nobody until the app tells it. */
export const teamMapPage = (theme: string | null): Response =>
  new Response(
    `<!doctype html><html lang="en-AU" class="${theme === "dark" ? "dark" : "light"}"><meta charset="utf-8">` +
      `<meta name="viewport" content="width=device-width"><title>Where everybody is</title><style>${STYLE}</style>` +
      `<svg></svg><output></output><script>${SCRIPT}</script></html>`,
    { headers: { "content-type": "text/html; charset=utf-8" } },
  );
