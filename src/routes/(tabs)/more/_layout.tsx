import { BAR_ENDS } from "@/app-frame/bar-screens";
import { TabStack } from "@/shell/tab-stack";

export default function MoreTab() {
  return <TabStack title={BAR_ENDS.more.title} />;
}
