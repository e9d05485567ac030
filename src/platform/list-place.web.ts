import type { ScrollView, View } from "react-native";

/** A browser's list goes by the heights that it guesses for the new rows. */
export const KEEPS_PLACE = false;

/**
 * Keeps a page below one of its parts while that grows, until the user scrolls: from then on a browser's page keeps its
 * place by itself. Gives the way to let it go.
 */
export function holdBelow(above: View | null, page: ScrollView | null, gap: number): (() => void) | undefined {
  const part = above as unknown as HTMLElement | null;
  const body: HTMLElement | undefined = page?.getScrollableNode();
  if (!part?.parentElement || !body) return undefined;
  let placedAt = 0;
  const grown = new ResizeObserver(() => {
    body.scrollTop = part.offsetHeight + gap;
    placedAt = body.scrollTop;
  });
  const letGo = () => {
    grown.disconnect();
    body.onscroll = null;
    body.style.removeProperty("overflow-anchor");
  };
  body.style.setProperty("overflow-anchor", "none");
  body.onscroll = () => {
    if (body.scrollTop !== placedAt) letGo();
  };
  grown.observe(part.parentElement);
  return letGo;
}
