/*
 * Puts a browser whose user refuses the microphone in place of the global `navigator`, and checks
 * what `askForMedia` makes of the refusal.
 */
import { askForMedia } from "./media.web";

const phones = Object.getOwnPropertyDescriptor(globalThis, "navigator");
afterAll(() => phones && Object.defineProperty(globalThis, "navigator", phones));

/** A browser whose user refuses, and what it says about that afterwards. */
function refuse(query: () => Promise<{ state: string }>) {
  const getUserMedia = () => Promise.reject(new Error("Permission denied"));
  const navigator = { mediaDevices: { getUserMedia }, permissions: { query } };
  // Without `configurable` the next row couldn't define it again, nor `afterAll` put the old one
  // back.
  Object.defineProperty(globalThis, "navigator", { value: navigator, configurable: true });
}

// A query that fails counts as "settings", the fallback that `askForMedia` hands to `mediaAnswer`.
test.each([
  ["would ask again", async () => ({ state: "prompt" }), "no"],
  ["has taken it for good", async () => ({ state: "denied" }), "settings"],
  ["doesn't tell", () => Promise.reject(new TypeError("microphone")), "settings"],
])("a refusal in a browser that %s", async (_browser, query, answer) => {
  refuse(query);
  expect(await askForMedia("microphone")).toBe(answer);
});
