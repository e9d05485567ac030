import { test } from "node:test";
import type { Response } from "playwright-core";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

const isLiveCheck = (reply: Response) => Boolean(reply.request().postData()?.includes("live:state"));

test("what another of the staff has changed shows within ten seconds, without a tap", async () => {
  const [tom, dan] = [await newPhone({ as: "office" }), await newPhone({ as: "installer" })];
  await Promise.all([dan.waitForResponse(isLiveCheck), dan.goto("/jobs/job-1042")]);
  await dan.getByRole("button", { name: "Tick Install done" }).waitFor();
  await tom.goto("/jobs/job-1042");
  await tom.getByRole("button", { name: "Tick Install done" }).click();
  // The time of two answers comes on top.
  await dan.getByRole("button", { name: "Install is done" }).waitFor({ timeout: 11_000 });
});
