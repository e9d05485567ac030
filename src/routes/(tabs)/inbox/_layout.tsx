import { TabStack } from "@/shell/tab-stack";

export default function InboxTab() {
  return <TabStack title="Inbox" />;
}
