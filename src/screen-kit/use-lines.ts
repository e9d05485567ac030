import { useTextSize } from "@/platform/use-text-size";

/** Limits of lines for the usual size of text, as in `numberOfLines={lines(2)}`; larger text takes the room that it needs. */
export function useLines() {
  const isLarger = useTextSize() > 1;
  return (limit: number) => (isLarger ? 0 : limit);
}
