import { act, renderHook, waitFor } from "@testing-library/react-native";
import { inTheApp } from "@/testing/in-the-app";
import { queryCache } from "./query-cache";
import { useRpc } from "./use-rpc";

afterEach(() => queryCache.clear());

test("what was looked up in the morning is there at noon without signal", async () => {
  jest.useFakeTimers();
  globalThis.fetch = async () => Response.json({ value: { rows: [{ _id: "company-1" }] } });
  const look = () => renderHook(() => useRpc("entities:table", { kind: "company", limit: 9 }), inTheApp);
  const morning = look();
  await waitFor(() => expect(morning.result.current.data).toBeDefined());
  morning.unmount();

  await act(() => jest.advanceTimersByTimeAsync(3 * 3_600_000));
  globalThis.fetch = () => Promise.reject(new TypeError("Network request failed"));
  expect(look().result.current.data?.rows).toHaveLength(1);
});
