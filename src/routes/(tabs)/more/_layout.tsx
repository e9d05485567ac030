import { TabStack } from "@/shell/tab-stack";

export default function MoreTab() {
  return <TabStack title="More" />;
}
