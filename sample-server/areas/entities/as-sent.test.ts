/*
 * Stores a line whose applied AI price says 2041.2 while its line_total is 1166.4, then reads it
 * as the owner and expects the AI price to carry the line's 1166.4.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { entities } from "./tables";

test("an AI price that is on its line comes to what the line does", async () => {
  const server = createSampleServer();
  const { read } = askAs("owner", server);
  const attributes = {
    quantity: 12,
    line_total: 1166.4,
    price_source: "ai",
    ai_price: { applied: true, total: 2041.2 },
  };
  server.store.quietly(({ patch }) => patch(entities, "line-1042-1", { attributes }));
  const line = await read("entities:get", { entityId: "line-1042-1" });
  expect(line?.attributes?.ai_price).toMatchObject({ total: 1166.4 });
});
