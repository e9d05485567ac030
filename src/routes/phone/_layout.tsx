import { Stack } from "expo-router/stack";
import { guardScreen } from "@/screen-kit/screen-crash";

export default function Layout() {
  return <Stack screenOptions={{ headerShown: false }} screenLayout={guardScreen} />;
}
