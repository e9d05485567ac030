import { QueryClientProvider } from "@tanstack/react-query";
import { Stack } from "expo-router/stack";
import { queryCache } from "../query-cache";

export function RootLayout() {
  return (
    <QueryClientProvider client={queryCache}>
      <Stack />
    </QueryClientProvider>
  );
}
