import type { Page, Request } from "playwright-core";

/** So long the app may take to find out what became of a write that failed. */
const FINDS_OUT_IN = 2500;

/** Gives a way to ask whether the app has heard of all that it had saved, and has had the time to say so. */
export function watchWrites(phone: Page): () => boolean {
  // By what they say: a write that is refused since the sign-in has run out goes again, in the same words.
  const unanswered = new Set<string>();
  let failedAt = 0;

  const words = (request: Request) => request.postData() ?? "";
  const isSettled = () => unanswered.size === 0 && Date.now() - failedAt > FINDS_OUT_IN;
  const fail = (request: Request) => {
    // Once a write has failed, the app looks at how things are, and that may fail, too.
    if (!isSettled()) failedAt = Date.now();
    unanswered.delete(words(request));
  };

  phone.on("request", (request) => {
    if (words(request).includes('"kind":"mutation"')) unanswered.add(words(request));
  });
  phone.on("requestfailed", fail);
  phone.on("response", (reply) => {
    if (reply.ok()) unanswered.delete(words(reply.request()));
    else if (reply.status() !== 401) fail(reply.request());
  });
  return isSettled;
}
