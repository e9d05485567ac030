import type { AttributeDef, EntityKind } from "../../../src/records/entities";

/** How the business names the attributes of its records, in the order in which they are shown. */
export const ATTRIBUTE_DEFS: { [Kind in EntityKind]?: AttributeDef[] } = {
  project: [
    { key: "job_reference", label: "Reference", type: "text" },
    { key: "customer_po", label: "Customer PO", type: "text" },
    { key: "description", label: "Description", type: "longtext" },
    { key: "site_address", label: "Site address", type: "address" },
    { key: "site_phone", label: "Phone on site", type: "phone" },
    { key: "accounts_email", label: "Send the invoice to", type: "email" },
    { key: "council_permit_link", label: "Council permit", type: "url" },
    { key: "deposit_amount", label: "Deposit", type: "money" },
    { key: "due_date", label: "Due", type: "date" },
    { key: "install_date", label: "Install", type: "date" },
    { key: "site_visit_at", label: "Site visit", type: "datetime" },
    { key: "crane_days", label: "Crane days", type: "dates" },
    { key: "hold_reason", label: "Why it is on hold" },
  ],
  item: [
    { key: "finish", label: "Finish", type: "text" },
    { key: "colour", label: "Colour", type: "text" },
    { key: "attach_method", label: "Fixing", type: "longtext" },
    { key: "setup_cost", label: "Set-up cost", type: "money" },
  ],
  company: [
    { key: "payment_terms", label: "Payment terms", type: "text" },
    { key: "credit_limit_amount", label: "Credit limit", type: "money" },
  ],
  person: [{ key: "birthday", label: "Birthday", type: "date" }],
};
