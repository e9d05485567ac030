import {
  createContext,
  type Dispatch,
  type PropsWithChildren,
  type SetStateAction,
  use,
  useEffect,
  useState,
} from "react";

/** How many are at work for which the fields rest, or all that can be tapped. */
type AtWork = Record<"fields" | "all", number>;

// Two, so that a button at work doesn't have all the others on a long list drawn anew.
const FieldsRest = createContext(false);
const AllRests = createContext(false);
const Count = createContext<Dispatch<SetStateAction<AtWork>>>(() => {});

interface FieldsAndButtonsProps extends PropsWithChildren {
  /** All of it is being saved. */
  busy?: boolean;
}

/**
 * Around a screen or a sheet: while one of its main buttons is at work, its fields rest, or what is typed then would be lost.
 * While all of it is being saved, so does what is chosen by a tap. Around a part that is saved by itself, too: it goes on
 * while what is beside it rests.
 */
export function FieldsAndButtons({ busy = false, children }: FieldsAndButtonsProps) {
  const [atWork, count] = useState<AtWork>({ fields: 0, all: 0 });
  const all = busy || atWork.all > 0;
  return (
    <Count value={count}>
      <AllRests value={all}>
        <FieldsRest value={all || atWork.fields > 0}>{children}</FieldsRest>
      </AllRests>
    </Count>
  );
}

export const useFieldsRest = (): boolean => use(FieldsRest);

export const useTapsRest = (): boolean => use(AllRests);

/** Has what is around it rest while it is at work: for a button the fields, for the form of a screen all. */
export function useRestAround(what: keyof AtWork, isAtWork: boolean): void {
  const count = use(Count);
  useEffect(() => {
    if (!isAtWork) return;
    const add = (more: number) => count((now) => ({ ...now, [what]: now[what] + more }));
    add(1);
    return () => add(-1);
  }, [what, isAtWork, count]);
}
