import { Stack } from "expo-router/stack";
import { screenLayout } from "@/screen-kit/page/screen-crash";
import { useStackLook } from "./use-stack-look";

/** The stack of a tab: one screen under a header. */
export function TabStack({ title }: { title: string }) {
  return (
    <Stack screenOptions={useStackLook()} screenLayout={screenLayout}>
      <Stack.Screen name="index" options={{ title }} />
    </Stack>
  );
}
