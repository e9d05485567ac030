import { str } from "@/records/attributes";
import type { ContactRow } from "@/records/contacts";
import { unbroken } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** What stands under a company's name: what they are, and on a line of its own where. */
export function aboutCompany({ tags = [], jobCount, attributes }: ContactRow): string {
  const is = [
    tags.includes("customer") && "Customer",
    tags.includes("supplier") && "Supplier",
    jobCount > 0 && counted(jobCount, "job"),
  ];
  // South Australia and Western Australia are states.
  const address = str(attributes?.address)?.replace(/(\b(?:south|western)\s+)?[\s,]*\baustralia\s*$/i, (end, state) =>
    state ? end : "",
  );
  return joined([joined(is), address], "\n");
}

/** "The Ellery Hotel · 0491 570 159". */
export const aboutPersonRow = ({ company, phone, email, attributes }: ContactRow): string =>
  joined([str(company?.name), unbroken(str(phone) ?? str(attributes?.mobile) ?? str(email) ?? "")]);
