/** "3 min 07 s", "42 s", or nothing without a length. */
export function lengthLabel(seconds?: number): string {
  if (!seconds) return "";
  // Rounded first, so that just under a minute doesn't read "60 s".
  const whole = Math.round(seconds);
  const [minutes, rest] = [Math.floor(whole / 60), whole % 60];
  return minutes ? `${minutes} min ${String(rest).padStart(2, "0")} s` : `${rest} s`;
}
