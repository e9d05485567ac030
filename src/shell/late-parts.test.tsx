import { screen } from "expo-router/testing-library";
import type { QueryPath } from "@/server-calls/all-calls";
import { open, settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test.each<[part: string, address: string, late: QueryPath, its: string | RegExp]>([
  ["a line's progress", "/jobs/line?id=line-1042-3&tab=comments", "processes:forItems", /steps done\.$/],
  ["a kind of date", "/job-date?jobId=job-1050", "jobDates:list", /^Site measure/],
  ["a certificate", "/inductions", "venueSite:inductions", /^EWP/],
])("when %s comes in late, no other button takes a tap that was meant for its neighbour", async (_part, ...rest) => {
  const [address, late, its] = rest;
  await business.signIn("installer");
  business.faults.set({ fail: 503, paths: [late], times: 1 });
  await open(address);
  expect(screen.queryAllByLabelText(its)).toEqual([]);
  while (!screen.queryAllByLabelText(its).length) await settle(20);
  expect(screen.getByTestId("resting")).toBeTruthy();
});
