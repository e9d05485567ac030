import { createContext, type PropsWithChildren, use, useEffect, useState } from "react";

const AreAtRest = createContext(false);
const Count = createContext((_change: (atWork: number) => number) => {});

/**
 * Around a screen or a sheet: while one of its main buttons is at work, its fields rest, or what is typed then would be lost.
 * Around a part of a screen that is a form of its own, too: the fields beside it go on.
 */
export function FieldsAndButtons({ children }: PropsWithChildren) {
  const [atWork, count] = useState(0);
  return (
    <Count value={count}>
      <AreAtRest value={atWork > 0}>{children}</AreAtRest>
    </Count>
  );
}

export const useFieldsRest = (): boolean => use(AreAtRest);

/** For a button: has the fields around it rest while it is at work. */
export function useRestFields(isAtWork: boolean): void {
  const count = use(Count);
  useEffect(() => {
    if (!isAtWork) return;
    count((atWork) => atWork + 1);
    return () => count((atWork) => atWork - 1);
  }, [isAtWork, count]);
}
