/** The kinds of certificate that somebody can hold, in the order offered. */
export const CERTIFICATE_KINDS = [
  { key: "induction", label: "Site induction" },
  { key: "white_card", label: "White card" },
  { key: "licence", label: "Driver's licence" },
  { key: "heights", label: "Working at heights" },
  { key: "ewp", label: "EWP or scissor lift" },
  { key: "forklift", label: "Forklift licence" },
  { key: "first_aid", label: "First aid" },
  { key: "electrical", label: "Test and tag or electrical" },
  { key: "other", label: "Other" },
] as const;
export type CertificateKind = (typeof CERTIFICATE_KINDS)[number]["key"];
