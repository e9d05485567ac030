/** What the server says about a job's lines, less one of them. */
export function withoutLine<Said>(lines: Record<string, Said>, lineId: string): Record<string, Said> {
  const { [lineId]: _answered, ...others } = lines;
  return others;
}
