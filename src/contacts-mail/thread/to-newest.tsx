import { type RefObject, use } from "react";
import type { ScrollView } from "react-native";
import { PageMoves } from "@/screen-kit/page-moves";
import { TextAction } from "@/screen-kit/text-action";

/** For so long the end of the page still moves while what is near it is drawn. */
const SETTLING = 1_000;

/** Leads past the older messages of a conversation to the newest, at the end of its page. */
export function ToNewest({ page }: { page: RefObject<ScrollView | null> }) {
  const moves = use(PageMoves);
  function go() {
    const toEnd = () => page.current?.scrollToEnd({ animated: false });
    const stop = moves?.listen(toEnd);
    toEnd();
    setTimeout(() => stop?.(), SETTLING);
  }
  return <TextAction label="Newest" accessibilityLabel="Go to the newest email" icon="arrow-down" onPress={go} />;
}
