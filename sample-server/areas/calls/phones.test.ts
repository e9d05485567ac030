/*
 * Plays a phone that puts a ring off, through the sample server's web addresses and with a clock
 * that the test sets.
 */
import { createSampleServer } from "../../server";

test("a ring that somebody puts off rings again an hour later, once", async () => {
  jest.useFakeTimers();
  const { handle } = createSampleServer();
  const ask = async (path: string, body?: object) => {
    const sent = body && { method: "POST", body: JSON.stringify(body) };
    return (await handle(new Request(`https://zovri.example${path}`, sent))).json();
  };
  // Moves the clock on, then asks for what came after the first `seen` messages. Asking is also
  // what makes a due ring go off.
  const rungAfter = async (minutes: number, seen: number) => {
    jest.setSystemTime(Date.now() + minutes * 60_000);
    return (await ask(`/sample/phones/one/messages?after=${seen}`)).messages;
  };
  await handle(new Request("https://zovri.example/sample/ring", { method: "POST" }));
  const [{ ring }] = await rungAfter(0, 0);
  const answer = { ringId: ring.id, secret: ring.secret, event: "action", action: "remind" };
  // The phone says it again when it has heard no answer.
  for (const _again of [1, 2]) await ask("/api/calls/ring", answer);

  expect(await rungAfter(59, 1)).toEqual([]);
  // 59 minutes and 1 make the full hour. The ring comes back the same but for its id, and the 60
  // minutes after that show that the repeated answer put off no second one.
  expect(await rungAfter(1, 1)).toEqual([expect.objectContaining({ ring: { ...ring, id: expect.any(String) } })]);
  expect(await rungAfter(60, 2)).toEqual([]);
  jest.useRealTimers();
});
