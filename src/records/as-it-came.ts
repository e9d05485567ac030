/**
 * A record that goes back to the server as it came. Whatever it may leave out may be null in it, and stays so: a null that
 * got lost on the way would change the record.
 */
export type AsItCame<T> = T extends readonly (infer Entry)[]
  ? AsItCame<Entry>[]
  : T extends object
    ? { [Name in keyof T]: undefined extends T[Name] ? AsItCame<T[Name]> | null : AsItCame<T[Name]> }
    : T;
