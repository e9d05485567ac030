/*
 * Builds the whole call page as one HTML response, with its style and script inline. The script
 * tells the app it is ready, then waits for a message with a token; every message that isn't a
 * hang-up replaces that token, so it has to carry one. Questions go out with the callId from the
 * last reply, which keeps them in one call. On a 401 the page asks the app for a new token and
 * sends once more when the next message comes. Hanging up clears callId, so a second hang-up sends
 * nothing.
 */
import { SYSTEM_FONT } from "../../../src/words/system-font";

/** The sample business's assistant has no ears, so it is asked by typing; it reads its answers out. */
const SCRIPT = `
const talk = document.querySelector("main");
const state = document.querySelector("output");
const question = document.querySelector("input");
const speaker = document.querySelector("#speaker");
const tell = (message) =>
  (window.ReactNativeWebView ?? parent).postMessage(typeof message === "string" ? message : JSON.stringify(message));

let token;
let callId;
let renewed = () => {};
let waiting = new URLSearchParams(location.search).get("ask");

const send = (path, body) =>
  fetch("/mobile/call/" + path, {
    method: "POST",
    keepalive: true,
    headers: { authorization: "Bearer " + token, "content-type": "application/json" },
    body: JSON.stringify(body),
  });

async function reach(path, body) {
  const reply = await send(path, body);
  if (reply.status !== 401) return reply;
  const isRenewed = new Promise((resolve) => (renewed = resolve));
  tell({ token: "please" });
  await isRenewed;
  return send(path, body);
}

function add(name, text, tag = "p") {
  const line = document.createElement(tag);
  line.className = name;
  line.textContent = text;
  talk.append(line);
  line.scrollIntoView({ block: "end" });
  return line;
}

async function ask(asked) {
  add("mine", asked);
  state.textContent = "Looking into it";
  try {
    const reply = await reach("questions", { callId, asked });
    const { said, records = [], takes = 0, message, ...call } = await reply.json();
    callId = call.callId ?? callId;
    await new Promise((resolve) => setTimeout(resolve, takes));
    add("theirs", said ?? message);
    for (const { kind, id, label } of records)
      add("record", label, "button").onclick = () => tell({ open: { kind, id } });
    window.speechSynthesis?.speak(new SpeechSynthesisUtterance(said ?? message));
    tell({ haptic: reply.ok ? "done" : "ask" });
  } catch {
    add("theirs", "That didn't reach me. Ask again.");
  }
  state.textContent = "On the call";
}

function hangUp() {
  window.speechSynthesis?.cancel();
  if (callId) send("end", { callId });
  callId = undefined;
}

document.addEventListener("message", ({ data }) => {
  const message = JSON.parse(data);
  if (message.hangUp) return hangUp();
  if (message.speaker) {
    speaker.hidden = !message.speaker.can;
    speaker.ariaPressed = message.speaker.on;
  }
  token = message.token;
  renewed();
  state.textContent = token ? "On the call" : "Sign in to talk to Zovri";
  if (token && waiting) ask(waiting);
  waiting = undefined;
});
// The app lets no page send forms.
function askTyped() {
  const asked = question.value.trim();
  question.value = "";
  if (asked) ask(asked);
}
document.querySelector("#ask").onclick = askTyped;
question.onkeydown = ({ key }) => key === "Enter" && askTyped();
speaker.onclick = () => {
  const on = speaker.ariaPressed !== "true";
  speaker.ariaPressed = on;
  tell({ speaker: on });
};
document.querySelector("#end").onclick = () => {
  hangUp();
  tell({ ended: true });
};
tell("ready");
`;

/**
 * The theme works through the variables on :root: dark sets the dark class, and null or any other
 * value the light one. The auto margin on the first line in main pushes a short talk to the bottom
 * and gives way once the talk overflows. pre-line keeps the line breaks of an answer made of
 * several steps, which would otherwise run together. The speaker's pressed look hangs on the same
 * aria-pressed attribute that the script reads and sets, so the two must change together. In the
 * markup the script comes last, because it looks up its elements as soon as it runs.
 */
const STYLE = `
:root { --ground: #f3f4f7; --text: #16181d; --soft: #0001; --muted: #5f6673 }
:root.dark { color-scheme: dark; --ground: #101114; --text: #fff; --soft: #ffffff29; --muted: #ffffff99 }
* { box-sizing: border-box }
body { margin: 0; height: 100dvh; display: flex; flex-direction: column; padding: 24px 20px 16px; background: var(--ground);
  color: var(--text); font: 17px/1.4 ${SYSTEM_FONT} }
header { text-align: center }
h1 { margin: 0; font-size: 34px; font-weight: 200 }
output { color: var(--muted) }
main { flex: 1; overflow: auto; display: flex; flex-direction: column; gap: 10px; padding: 20px 0 }
main :first-child { margin-top: auto }
p { margin: 0; white-space: pre-line; overflow-wrap: anywhere }
.mine { color: var(--muted); text-align: right }
button, input { min-height: 48px; border: 0; border-radius: 24px; padding: 10px 18px; background: var(--soft); color: inherit; font: inherit }
.record { text-align: left; flex: none }
nav, footer { display: flex; gap: 10px; margin-top: 10px }
input { flex: 1; min-width: 0 }
::placeholder { color: inherit; opacity: 0.7 }
footer button { flex: 1; font-weight: 600 }
[aria-pressed="true"] { background: #fff; color: #0f172a }
#end { background: #eb4d3d; color: #fff }
[hidden] { display: none }
`;

/** The page that holds a voice call. It says nothing until the app has told it who is calling. */
export const callPage = (theme: string | null): Response =>
  new Response(
    `<!doctype html><html lang="en-AU" class="${theme === "dark" ? "dark" : "light"}"><meta charset="utf-8">` +
      `<meta name="viewport" content="width=device-width"><title>Call with Zovri</title><style>${STYLE}</style>` +
      `<header><h1>Zovri</h1><output>Calling</output></header><main aria-live="polite"></main>` +
      `<nav><input aria-label="Ask Zovri" placeholder="Ask Zovri" autocomplete="off"><button id="ask">Ask</button></nav>` +
      `<footer><button id="speaker" hidden>Speaker</button><button id="end">End</button></footer>` +
      `<script>${SCRIPT}</script></html>`,
    { headers: { "content-type": "text/html; charset=utf-8" } },
  );
