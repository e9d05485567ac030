import { TabStack } from "@/shell/tab-stack";

export default function PrintQueueTab() {
  return <TabStack title="Print queue" />;
}
