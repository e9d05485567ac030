import { QueryClientProvider } from "@tanstack/react-query";
import type { PropsWithChildren } from "react";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { queryCache } from "@/app-frame/reading/query-cache";
import { ChooserProvider } from "@/screen-kit/choosing/chooser";

const phone = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

/** For `render` and `renderHook`: a part without its screen can read from the server and ask the user to choose. */
export const inTheApp = {
  wrapper: ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryCache}>
      <SafeAreaProvider initialMetrics={phone}>
        <ChooserProvider>{children}</ChooserProvider>
      </SafeAreaProvider>
    </QueryClientProvider>
  ),
};
