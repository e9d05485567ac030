import type { MyRole } from "../../src/records/access";

/** A role of the business, under its key. */
export interface Role {
  readonly _id: string;
  name: string;
  /** What its people may see and do. */
  access: MyRole;
  /** How much its people are told of what happens. */
  hears?: string;
  briefing?: boolean;
}

/** One member of the business's staff. */
export interface Staff {
  readonly _id: string;
  name: string;
  email: string;
  phone?: string;
  /** What they do, in the words of the sign-in page. */
  job: string;
  /** What their day is like, which decides how their Home screen starts. */
  position: "management" | "production" | "printer" | "install";
  roleKey: string;
  /** What holds for them alone, whatever their role says. */
  own?: MyRole;
}

/** A member of staff who looks at records, with all that their role lets them see. */
export interface Viewer extends Staff {
  role: MyRole;
}

export const viewerOf = (staff: Staff, role?: Role): Viewer => ({
  ...staff,
  role: { ...role?.access, ...staff.own, key: staff.roleKey, name: role?.name, userId: staff._id },
});
