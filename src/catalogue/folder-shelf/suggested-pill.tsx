import { Pill } from "@/screen-kit/pill";

/** Marks what Zovri has proposed and nobody has kept yet. */
export const SuggestedPill = () => <Pill label="Suggested" icon="sparkles" tone="primary" />;
