const SHORT_FOR: Record<string, string> = {
  tmrw: "tomorrow",
  pls: "please",
  w: "with",
  abt: "about",
  appt: "appointment",
};

/** What the business's server makes of words typed in a hurry: a capital in front, and short forms written out. */
export function tidy(typed: string): string {
  const words = typed.split(/\s+/).map((word) => SHORT_FOR[word.toLowerCase()] ?? word);
  const text = words.join(" ");
  return text.charAt(0).toUpperCase() + text.slice(1);
}
