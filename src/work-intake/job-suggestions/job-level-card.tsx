import type { JobLevelSuggestion } from "@/records/job-suggestions";
import { BehindProductCard } from "./behind-product-card";
import { CloseOutCard } from "./close-out-card";
import { FillInCard } from "./fill-in-card";
import { ProofsApprovedCard } from "./proofs-approved-card";
import { QuoteDeclinedCard } from "./quote-declined-card";
import { ReadyToInvoiceCard } from "./ready-to-invoice-card";

interface JobLevelCardProps {
  suggestion: JobLevelSuggestion;
}

/** A step that the assistant proposes for a job, with its buttons; nothing for a kind that the app doesn't know. */
export function JobLevelCard({ suggestion }: JobLevelCardProps) {
  switch (suggestion.kind) {
    case "fill_in":
      return <FillInCard suggestion={suggestion} />;
    case "behind_product":
      return <BehindProductCard suggestion={suggestion} />;
    case "close_out":
      return <CloseOutCard suggestion={suggestion} />;
    case "proofs_approved":
      return <ProofsApprovedCard suggestion={suggestion} />;
    case "ready_to_invoice":
      return <ReadyToInvoiceCard suggestion={suggestion} />;
    case "quote_declined":
      return <QuoteDeclinedCard suggestion={suggestion} />;
    default:
      return null;
  }
}
