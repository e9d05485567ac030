import { Tabs } from "expo-router/js-tabs";
import { guardScreen } from "@/screen-kit/screen-crash";

export default function Layout() {
  // The root stack has lifted the whole phone from the bottom edge.
  return <Tabs safeAreaInsets={{ bottom: 0 }} screenOptions={{ headerShown: false }} screenLayout={guardScreen} />;
}
