import { sendInTurn } from "./send-in-turn";

async function sendThree(fails?: string, stopsAt?: string) {
  const stopper = new AbortController();
  const progress: string[] = [];
  const outcome = await sendInTurn(["a", "b", "c"], {
    signal: stopper.signal,
    onProgress: (sent, part) => progress.push(`${sent}+${part}`),
    send: async (item, onPart, signal) => {
      onPart(0.5);
      if (item === stopsAt) stopper.abort();
      signal.throwIfAborted();
      if (item === fails) throw new Error(`No signal for ${item}`);
    },
  });
  return { ...outcome, progress };
}

test("one goes after another, and the user sees how far it is", async () => {
  const { left, error, progress } = await sendThree();
  expect([left, error]).toEqual([[], undefined]);
  expect(progress).toEqual(["0+0", "0+0.5", "1+0", "1+0.5", "2+0", "2+0.5"]);
});

test("a failure ends it, and keeps that one and those behind it", async () => {
  expect(await sendThree("b")).toMatchObject({ left: ["b", "c"], error: new Error("No signal for b") });
});

test("so does a stop, which is no failure", async () => {
  const { left, error } = await sendThree(undefined, "b");
  expect([left, error]).toEqual([["b", "c"], undefined]);
});
