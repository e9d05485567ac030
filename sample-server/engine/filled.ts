type Filled<Members> = {
  [Name in keyof Members]: null extends Members[Name] ? Exclude<Members[Name], null> | undefined : Members[Name];
};

/** What is sent, as it is kept: a member that is null isn't there at all. */
export const filled = <Members extends object>(members: Members) =>
  Object.fromEntries(Object.entries(members).map(([name, value]) => [name, value ?? undefined])) as Filled<Members>;
