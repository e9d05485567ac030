import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook, waitFor } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { queryCache, refreshReads } from "@/app-frame/reading/query-cache";
import { serverUrl } from "@/app-frame/server/server-url";
import { useFileRead } from "./use-file-read";

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryCache}>{children}</QueryClientProvider>
);

test("a save doesn't begin the reading of a long file anew", async () => {
  let arrive = (_text: string) => {};
  const read = jest.fn(() => new Promise<string>((resolve) => (arrive = resolve)));
  const { result } = renderHook(() => useFileRead(serverUrl("/api/drive/file-1"), read), { wrapper });
  await act(async () => void refreshReads());
  await act(async () => arrive("Bleed 3 mm"));
  await waitFor(() => expect(result.current.data).toBe("Bleed 3 mm"));
  expect(read).toHaveBeenCalledTimes(1);
});
