import { Stack } from "expo-router/stack";

export function TabStack({ title }: { title: string }) {
  return (
    <Stack>
      <Stack.Screen name="index" options={{ title }} />
    </Stack>
  );
}
