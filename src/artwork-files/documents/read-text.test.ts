import { readText } from "./read-text";

const answer = jest.spyOn(globalThis, "fetch");
const read = () => readText("/api/drive/f1", new AbortController().signal);

test.each([
  [200_000, false],
  [200_001, true],
])("a text of %i characters is cut: %s", async (length, isCut) => {
  answer.mockResolvedValue(new Response("é".repeat(length)));
  const { text, isCut: wasCut } = await read();
  expect([text.length, wasCut]).toEqual([200_000, isCut]);
});

test("a text that says how long it is isn't read when that is too much", async () => {
  answer.mockResolvedValue(new Response("a", { headers: { "content-length": "5242881" } }));
  await expect(read()).rejects.toThrow();
  answer.mockResolvedValue(new Response("a", { headers: { "content-length": "5242880" } }));
  expect(await read()).toEqual({ text: "a", isCut: false });
});

test("a text without an end is read no further than it is shown", async () => {
  let given = 0;
  const endless = new ReadableStream({
    pull(stream) {
      given += 100_000;
      stream.enqueue(new Uint8Array(100_000).fill(65));
    },
  });
  answer.mockResolvedValue(new Response(endless));
  expect((await read()).isCut).toBe(true);
  expect(given).toBeLessThan(5 * 1024 * 1024);
});
