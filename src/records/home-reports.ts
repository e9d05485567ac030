/** Who somebody is on Home: what they do decides what it starts with. */
export interface HomeMe {
  /** "management", "production", "printer" or "install". */
  position?: string;
  name?: string;
}
