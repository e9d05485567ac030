import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("jobs, quotes and invoices are numbered only by whole numbers", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const before = await read("numbers:peek");
  for (const next of [1085.5, 0, -3, 1e21]) {
    for (const [path, key] of [
      ["numbers:setNext", "next"],
      ["numbers:setNumbering", "nextQuote"],
      ["numbers:setNumbering", "nextInvoice"],
    ] as const)
      await expect(save(path, { [key]: next })).rejects.toThrow("whole number");
  }
  expect(await read("numbers:peek")).toEqual(before);
});
