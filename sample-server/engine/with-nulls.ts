type Members = Record<string, unknown>;

const isRecord = (value: unknown): value is Members =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/**
 * An answer with its gaps filled in, as a business's own server sends it: what a record says nothing of is null as often
 * as left out. Here it is null where the answer names the member all the same, or another record of the list has it.
 *
 * @param said The members whose null says something; they stay as they are.
 */
export function withNulls(value: unknown, said: readonly string[] = []): unknown {
  if (Array.isArray(value)) {
    const names = [...new Set(value.filter(isRecord).flatMap(Object.keys))];
    return value.map((one) => (isRecord(one) ? filled(one, names, said) : withNulls(one, said)));
  }
  return isRecord(value) ? filled(value, Object.keys(value), said) : (value ?? null);
}

const filled = (record: Members, names: string[], said: readonly string[]): Members =>
  Object.fromEntries(names.map((name) => [name, said.includes(name) ? record[name] : withNulls(record[name], said)]));
