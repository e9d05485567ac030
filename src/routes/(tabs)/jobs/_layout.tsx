import { TabStack } from "@/shell/tab-stack";

export default function Layout() {
  return <TabStack title="Jobs" />;
}
