import { TabStack } from "@/shell/tab-stack";

export default function CalendarTab() {
  return <TabStack title="Calendar" />;
}
