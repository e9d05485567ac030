import { TabStack } from "@/app-frame/shell/tab-stack";

export default function Layout() {
  return <TabStack title="Assistant" />;
}
