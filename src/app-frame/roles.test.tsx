import { act, renderHook, waitFor } from "@testing-library/react-native";
import { queryCache, refreshReads } from "@/app-frame/reading/query-cache";
import type { MyRole } from "@/records/access";
import { inTheApp } from "@/testing/in-the-app";
import { useJobCode, useRole } from "./roles";

it("follows the role, and writes job codes as the business does", async () => {
  let role: MyRole = { prices: true, jobStatusLetters: false };
  globalThis.fetch = async () => Response.json({ value: role });
  const { result, unmount } = renderHook(() => ({ role: useRole(), jobCode: useJobCode() }), inTheApp);
  const job = { number: 57, stage: "paid" };
  expect([result.current.role.loaded, result.current.jobCode(job)]).toEqual([false, "JA57"]);

  await waitFor(() => expect(result.current.role.prices).toBe(true));
  const { jobCode } = result.current;
  expect(jobCode(job)).toBe("57");

  role = { prices: false, jobStatusLetters: false };
  await act(refreshReads);
  await waitFor(() => expect(result.current.role.prices).toBe(false));
  expect(result.current.jobCode).toBe(jobCode);

  unmount();
  queryCache.clear();
});
