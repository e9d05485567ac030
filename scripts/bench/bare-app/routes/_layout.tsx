/*
 * Puts a stack of routes under one query cache, made outside the component so that renders keep
 * it.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { Stack } from "expo-router";

const queryCache = new QueryClient();

export default function Layout() {
  return (
    <QueryClientProvider client={queryCache}>
      <Stack />
    </QueryClientProvider>
  );
}
