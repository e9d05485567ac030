import { render, screen } from "@testing-library/react-native";
import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey } from "@/app-frame/reading/use-rpc";
import { inTheApp } from "@/testing/in-the-app";
import { JobCosts } from "./job-costs";

afterEach(() => queryCache.clear());

test.each([
  [12.5, "13%"],
  [-12.5, "-12%"],
])("a margin of %d reads %s", (marginPercent, words) => {
  queryCache.setQueryData(readKey("pricing:mayISee"), true);
  queryCache.setQueryData(readKey("pricing:marginForProject", { projectId: "job" }), { marginPercent });
  render(<JobCosts jobId="job" />, inTheApp);
  expect(screen.getByText(`${words} of what was charged`)).toBeOnTheScreen();
});
