/** Attributes that hold the name of a company or of a person. */
const NAME_FIELD_KINDS = new Map<string, "company" | "person">([
  ["billing_company", "company"],
  ["site_company", "company"],
  ["customer_name", "company"],
  ["company_name", "company"],
  ["client", "company"],
  ["installer", "company"],
  ["supplier", "company"],
  ["contact_name", "person"],
  ["contact", "person"],
  ["site_contact", "person"],
  ["install_contact_1", "person"],
  ["install_contact_2", "person"],
]);

/** Whose name an attribute holds, if it holds one. */
export const nameFieldKind = (key: string): "company" | "person" | undefined =>
  NAME_FIELD_KINDS.get(key) ?? (key.endsWith("_company") ? "company" : undefined);
