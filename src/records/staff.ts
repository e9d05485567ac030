/** Stands for a name that is missing. */
export const SOMEONE = "Someone";

/** A member of the business's staff, as whoever picks people gets them. */
export interface StaffRef {
  userId: string;
  name: string;
  /** On the signed-in user alone. */
  me?: boolean;
}

/** A member of the business with what signs them in. */
export interface OrgMember {
  userId: string;
  user: { name?: string; email?: string };
}
