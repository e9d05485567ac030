import { Stack } from "expo-router/stack";
import { useStackLook } from "./stack-look";

/** The stack of a tab: one screen under a header. */
export function TabStack({ title }: { title: string }) {
  return (
    <Stack screenOptions={useStackLook()}>
      <Stack.Screen name="index" options={{ title }} />
    </Stack>
  );
}
