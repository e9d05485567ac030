import type { Query } from "@tanstack/react-query";
import { createContext, type PropsWithChildren, use, useState } from "react";

const OnScreen = createContext(true);

/** Around a tab: while it isn't the selected one, its reads rest, and catch up when it is opened. */
export const ReadsOnScreen = OnScreen.Provider;

export const useReadsOnScreen = () => use(OnScreen);

/** Where a screen lies among those that are open. */
interface Place {
  /** How many steps back lead to it: none to the one in front. */
  stepsBack: () => number;
  /** While this is under way, nobody waits for what the screen itself shows, but for the change: it closes then. */
  closesAfter: <Answer>(work: Promise<Answer>) => Promise<Answer>;
  isClosing: () => boolean;
}

function placeOf(stepsBack: () => number): Place {
  let isClosing = false;
  return {
    stepsBack,
    closesAfter(work) {
      isClosing = true;
      return work.finally(() => {
        isClosing = false;
      });
    },
    isClosing: () => isClosing,
  };
}

/** What stands around the screens is always in front. */
const ScreenPlace = createContext(placeOf(() => 0));

export const useScreenPlace = () => use(ScreenPlace);

interface OpenScreen {
  route: { key: string };
  navigation: { getState: () => { index: number; routes: readonly { key: string }[] } };
}

/** Around a screen of the outermost stack: tells its reads how soon what they bring will be seen. */
export function PlacedScreen({ route, navigation, children }: PropsWithChildren<OpenScreen>) {
  const [place] = useState(() =>
    placeOf(() => {
      const { index, routes } = navigation.getState();
      return index - routes.findIndex(({ key }) => key === route.key);
    }),
  );
  return <ScreenPlace value={place}>{children}</ScreenPlace>;
}

interface ReadMeta extends Record<string, unknown> {
  place?: Place;
}

declare module "@tanstack/react-query" {
  interface Register {
    queryMeta: ReadMeta;
  }
}

/** How many steps back lead to what a read shows; those that only tell of the world around have no place. */
export const stepsBackTo = ({ observers }: Pick<Query, "observers">): number =>
  Math.min(
    ...observers.map(({ options: { meta } }) =>
      meta?.place && !meta.place.isClosing() ? meta.place.stepsBack() : Number.POSITIVE_INFINITY,
    ),
  );
