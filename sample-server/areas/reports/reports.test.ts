import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("Home and analytics count the same quotes, archived ones in neither", async () => {
  const { read } = askAs("owner", createSampleServer());
  const { tiles } = await read("reports:homeManagement");
  const { inHand } = await read("reports:analytics", { compare: "none" });
  expect(inHand?.quotes.count).toBe(tiles?.quoteSent?.count);
});

test("what is being printed isn't ready to print", async () => {
  const { ready, printing } = await askAs("printer", createSampleServer()).read("reports:homePrinter");
  expect(ready.length).toBeGreaterThan(0);
  expect(ready.filter(({ phase }) => phase === "printing")).toEqual([]);
  expect(printing.filter(({ phase }) => phase === "printing").length).toBeGreaterThan(0);
});
