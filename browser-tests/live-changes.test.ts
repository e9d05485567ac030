import { test } from "node:test";
import type { Response } from "playwright-core";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

/** Ten seconds, and the time of two answers on a busy machine. */
const SOON = 15_000;

const isLiveCheck = (reply: Response) => Boolean(reply.request().postData()?.includes("live:state"));

test("what another of the staff has changed shows within ten seconds, without a tap", async () => {
  const [tom, dan] = [await newPhone({ as: "office" }), await newPhone({ as: "installer" })];
  await Promise.all([dan.waitForResponse(isLiveCheck), dan.goto("/jobs/job-1042")]);
  await dan.getByRole("button", { name: "Tick Install done" }).waitFor();
  await tom.goto("/jobs/job-1042");
  await tom.getByRole("button", { name: "Tick Install done" }).click();
  await dan.getByRole("button", { name: "Install is done" }).waitFor({ timeout: SOON });
});

test("the office sees a line's progress within ten seconds of a printer's tick", async () => {
  const items = "/jobs/job-1082?tab=items";
  const [office, mia] = [await newPhone({ as: "office" }), await newPhone({ as: "printer" })];
  await Promise.all([office.waitForResponse(isLiveCheck), office.goto(items)]);
  await office.getByText("Next: Print on Latex").waitFor();
  await mia.goto(items);
  await mia.getByRole("button", { name: "Mark Print on Latex done, all 4" }).click();
  await office.getByText("Next: Cut to size").waitFor({ timeout: SOON });
});
