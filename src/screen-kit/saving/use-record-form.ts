import { useState } from "react";
import { str } from "@/records/attributes";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useRestBelow } from "@/screen-kit/page/use-rest";
import { isSameValue } from "./same-value";
import { useMayReplace } from "./use-may-replace";

export type RecordForm<Values extends object> = ReturnType<typeof useRecordForm<Values>>;

interface FormState<Values> {
  /** What stands on the form. */
  values: Values;
  /** What it opened with, what each try to save has sent, and what the user was told of colleagues' changes. */
  earlier: [opened: Values, ...tries: Values[]];
  /** How many changes of colleagues have come in. */
  followed: number;
}

/**
 * The values on a sheet about a record that others may change while it is open. `toSave(now)` takes the record as the
 * server has it just before a save, and gives what the save should leave there: what was changed here, and all else as
 * it is by now.
 * @param record For a form that shows a record as it is: when another one is given, what wasn't changed here opens anew.
 */
export function useRecordForm<Values extends object>(open: () => Values, record?: object) {
  const [form, setForm] = useState(() => opening(open()));
  const [openedOn, setOpenedOn] = useState(record);
  if (record !== openedOn) {
    setOpenedOn(record);
    setForm(reopened(form, open()));
  }
  const mayReplace = useMayReplace();
  const { values, earlier, followed } = form;
  // A form that follows may grow, and push a button on from under the finger.
  usePushesOn(followed, useRestBelow());
  const [opened] = earlier;
  return {
    opened,
    values,
    set: (changes: Partial<Values>) => setForm((old) => ({ ...old, values: { ...old.values, ...changes } })),
    /** The names of what differs from how the sheet opened, or from what a try has sent that may have come through. */
    changed: changedNames(form),
    /**
     * For texts that several people write, before `toSave`: asks where somebody else has changed one meanwhile that was
     * changed here, too. False when theirs is to stay for now.
     */
    async mayReplace(now: Values, texts: readonly (keyof Values)[]): Promise<boolean> {
      for (const name of changedNames(form).filter((one) => texts.includes(one))) {
        const theirs = textOf(now[name]);
        const known = [values, ...earlier].map((one) => textOf(one[name]));
        const isMeant = await mayReplace(theirs, known);
        if (!known.includes(theirs))
          setForm((old) => ({ ...old, earlier: [...old.earlier, { ...opened, [name]: now[name] }] }));
        if (!isMeant) return false;
      }
      return true;
    },
    toSave(now: Values = opened): Values {
      setForm((old) => ({ ...old, earlier: [...old.earlier, values] }));
      return layOver(now, form);
    },
  };
}

const opening = <Values extends object>(values: Values): FormState<Values> => ({
  values,
  earlier: [values],
  followed: 0,
});

const changedNames = <Values extends object>({ values, earlier }: FormState<Values>) =>
  namesOf(values).filter((name) => earlier.some((one) => !isSameValue(one[name], values[name])));

function reopened<Values extends object>(form: FormState<Values>, now: Values): FormState<Values> {
  const changed = changedNames(form);
  const kept = (old: Values): Values => ({ ...now, ...Object.fromEntries(changed.map((name) => [name, old[name]])) });
  const [opened, ...tries] = form.earlier;
  const values = kept(form.values);
  const followed = form.followed + Number(!isSameValue(values, form.values));
  return { values, earlier: [kept(opened), ...tries.map(kept)], followed };
}

/**
 * Lays what was changed on a sheet over the record as it is now. Nobody knows which of the earlier tries came through, so
 * what is put back after a try is a change like any other.
 */
function layOver<Values extends object>(now: Values, form: FormState<Values>): Values {
  const changed = changedNames(form);
  const merged = changed.map((name) => {
    const [ours, theirs, before] = [form.values[name], now[name], form.earlier.map((one) => one[name])];
    return [name, isList(ours) && isList(theirs) ? mergeLists(ours, theirs, before as unknown[][]) : ours];
  });
  return { ...now, ...Object.fromEntries(merged) };
}

/** Two people can put somebody on the same list at once, so each entry counts by itself. */
function mergeLists(ours: unknown[], theirs: unknown[], before: unknown[][]): unknown[] {
  // Nobody else has changed it, so it stays in the order of the sheet.
  if (before.some((list) => isSameValue(list, theirs))) return ours;
  const isOurs = (entry: unknown) => before.some((list) => holds(list, entry) !== holds(ours, entry));
  return [
    ...theirs.filter((entry) => holds(ours, entry) || !isOurs(entry)),
    ...ours.filter((entry) => isOurs(entry) && !holds(theirs, entry)),
  ];
}

const textOf = (value: unknown): string => str(value)?.trim() ?? "";
const holds = (list: unknown[], entry: unknown) => list.some((one) => isSameValue(one, entry));

const namesOf = <Values extends object>(values: Values) => Object.keys(values) as (keyof Values)[];
const isList = (value: unknown): value is unknown[] => Array.isArray(value);
