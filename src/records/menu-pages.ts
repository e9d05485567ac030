/** Which pages of the business each role has in its menu. */
export interface MenuPages {
  groups: { key: string; label: string }[];
  pages: MenuPage[];
  roles: { key: string; name: string; members: number }[];
}

export interface MenuPage {
  key: string;
  label: string;
  group: string;
  /** A few words on it. */
  hint?: string;
  /** The business uses it. */
  on: boolean;
  /** Why it can't be switched off. */
  always?: string;
  /** `fixed` says why a role's choice can't be changed. */
  roles: { key: string; has: boolean; fixed?: string }[];
}
