const KB = 1024;
const MB = 1024 * KB;
const GB = 1024 * MB;

/** "1.5 GB", "12 MB", "3 KB". */
export function sizeLabel(bytes: number): string {
  if (bytes >= GB) return `${(bytes / GB).toFixed(1)} GB`;
  if (bytes >= MB) return `${Math.round(bytes / MB)} MB`;
  return `${Math.max(1, Math.round(bytes / KB))} KB`;
}

/** "3 min 07 s", "42 s", or nothing without a length. */
export function lengthLabel(seconds?: number): string {
  if (!seconds) return "";
  // Rounded first, so that just under a minute doesn't read "60 s".
  const whole = Math.round(seconds);
  const [minutes, rest] = [Math.floor(whole / 60), whole % 60];
  return minutes ? `${minutes} min ${String(rest).padStart(2, "0")} s` : `${rest} s`;
}
