import { rpc } from "@/app-frame/server/server-client";
import { alerts, user } from "@/testing/phone-user";
import { sendUnlessUnpriced } from "./without-price";

test("a quote with a line for nothing goes after a question, whatever the line is called", async () => {
  const error = "Nullarbor Traders: 1 line has no price yet.";
  globalThis.fetch = async (_address, { body } = {}) =>
    /unpricedOk/.test(String(body))
      ? Response.json({ value: { quoteId: "quote" } })
      : Response.json({ error }, { status: 422 });
  user.answers = ["Send anyway"];
  const send = (unpriced: object) => rpc("mutation", "quotes:send", { projectId: "job", ...unpriced });
  expect(await sendUnlessUnpriced(send, { jobId: "job" })).toEqual({ quoteId: "quote" });
  expect(alerts()).toEqual([["Some items have no price", error]]);
});
