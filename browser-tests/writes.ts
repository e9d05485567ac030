import type { Page, Request } from "playwright-core";

/** After a write that failed the app asks how things are, and then it says so. It rests no longer than this between. */
const RESTS = 2500;

/** Gives a way to ask whether the app has heard of all that it had saved, and has had the time to say so. */
export function watchWrites(phone: Page): () => boolean {
  // By what they say: a write that is refused since the sign-in has run out goes again, in the same words.
  const unanswered = new Set<string>();
  /** Those of which the app may still have to speak. */
  const failed = new Set<string>();
  /** What it has asked since, and waits for: on a busy machine that alone takes longer than it rests. */
  const asked = new Set<Request>();
  let lastWord = 0;
  const hasSpoken = () => !failed.size || (!asked.size && Date.now() - lastWord > RESTS);

  const follow = (request: Request, hasFailed: boolean) => {
    const words = request.postData();
    if (!words) return;
    if (hasSpoken()) failed.clear();
    if (hasFailed && unanswered.delete(words)) failed.add(words);
    if (failed.size) lastWord = Date.now();
    asked.delete(request);
  };

  phone.on("request", (request) => {
    const words = request.postData();
    if (words?.includes('"kind":"mutation"')) unanswered.add(words);
    follow(request, false);
    if (words && failed.size) asked.add(request);
  });
  phone.on("requestfailed", (request) => follow(request, true));
  phone.on("response", (reply) => {
    const words = reply.request().postData() ?? "";
    // The next try of the same got through.
    if (reply.ok() && unanswered.delete(words)) failed.delete(words);
    follow(reply.request(), !reply.ok() && reply.status() !== 401);
  });
  return () => unanswered.size === 0 && hasSpoken();
}
