/** A phone's browser says it in percent; any other leaves it at "auto". */
export function useTextSize(): number {
  const said = getComputedStyle(document.documentElement).getPropertyValue("text-size-adjust");
  return Number.parseFloat(said) / 100 || 1;
}
