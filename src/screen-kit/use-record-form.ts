import { hashKey } from "@tanstack/react-query";
import { useRef, useState } from "react";

export type RecordForm<Values extends object> = ReturnType<typeof useRecordForm<Values>>;

/**
 * The values on a sheet about a record that others may change while it is open. `toSave(now)` takes the record as the
 * server has it just before a save, and gives what the save should leave there: what was changed here, and all else as
 * it is by now.
 */
export function useRecordForm<Values extends object>(open: () => Values) {
  const [opened] = useState(open);
  const [values, setValues] = useState(opened);
  const tries = useRef<Values[]>([]);
  return {
    opened,
    values,
    set: (changes: Partial<Values>) => setValues((old) => ({ ...old, ...changes })),
    /** The names of what differs from how the sheet opened. */
    changed: namesOf(values).filter((name) => !isSame(values[name], opened[name])),
    toSave(now: Values = opened): Values {
      tries.current.push(values);
      return layOver(now, values, [opened, ...tries.current]);
    },
  };
}

/**
 * Lays what was changed on a sheet over the record as it is now. `earlier` are the sheet's values as it opened and as
 * each try has sent them: nobody knows which came through, so what is put back after a try is a change like any other.
 */
function layOver<Values extends object>(now: Values, values: Values, earlier: Values[]): Values {
  const merged = namesOf(values).map((name) => {
    const [ours, theirs, before] = [values[name], now[name], earlier.map((one) => one[name])];
    if (isList(ours) && isList(theirs)) return [name, mergeLists(ours, theirs, before as unknown[][])];
    return [name, before.every((one) => isSame(one, ours)) ? theirs : ours];
  });
  return Object.fromEntries(merged);
}

/** Two people can put somebody on the same list at once, so each entry counts by itself. */
function mergeLists(ours: unknown[], theirs: unknown[], before: unknown[][]): unknown[] {
  const isOurs = (entry: unknown) => before.some((list) => list.includes(entry) !== ours.includes(entry));
  return [
    ...theirs.filter((entry) => ours.includes(entry) || !isOurs(entry)),
    ...ours.filter((entry) => isOurs(entry) && !theirs.includes(entry)),
  ];
}

const namesOf = <Values extends object>(values: Values) => Object.keys(values) as (keyof Values)[];
const isList = (value: unknown): value is unknown[] => Array.isArray(value);
const isSame = (one: unknown, other: unknown) => hashKey([one]) === hashKey([other]);
