import { TabStack } from "@/shell/tab-stack";

export default function SearchTab() {
  return <TabStack title="Search" />;
}
