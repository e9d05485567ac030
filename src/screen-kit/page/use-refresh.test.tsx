import { act, renderHook } from "@testing-library/react-native";
import { alerts, user } from "@/testing/phone-user";
import { useRefresh } from "./use-refresh";

it("says when a pull fails, and tries again for whoever wants to", async () => {
  const refetch = jest.fn().mockRejectedValueOnce(new Error("Can't reach Zovri.")).mockResolvedValue({});
  const { result } = renderHook(() => useRefresh({ refetch }));
  await act(() => result.current.onRefresh());
  expect([alerts(), refetch.mock.calls.length]).toEqual([[["Couldn't load this", "Can't reach Zovri."]], 1]);

  refetch.mockRejectedValueOnce(new Error("Can't reach Zovri."));
  user.answers = ["Try again"];
  await act(() => result.current.onRefresh());
  expect([alerts().length, refetch.mock.calls.length, result.current.refreshing]).toEqual([2, 3, false]);
});
