import { openScreen } from "@/app-frame/opening/open-screen";

/** What the picker of a contact is opened with: whose place is filled, and which place. */
export type LinkContactParams = {
  /** Without it a person is put on the job or at the company, or the person gets another company. */
  for?: "customer" | "payer" | "attention" | "install" | "venue";
  jobId?: string;
  venueId?: string;
  personId?: string;
  companyId?: string;
  /** Of the record whose place is filled. */
  name?: string;
  /** The job's customer, whose people come first. */
  customerId?: string;
  customerName?: string;
  /** "2" for the second install contact. */
  slot?: string;
  /** The ids of those who are there already, joined by commas. */
  exclude?: string;
  /** What the search starts with. */
  typed?: string;
};

export const openLinkContact = (params: LinkContactParams): void => openScreen("/contacts/link", params);
