import { useEffect } from "react";

const mockUseEffect = useEffect;
const mockHolders = new Set<object>();

/** Whether something on the screen keeps the phone's display on. */
export const isKeptAwake = () => mockHolders.size > 0;

jest.mock("expo-keep-awake", () => ({
  useKeepAwake: () =>
    mockUseEffect(() => {
      const holder = {};
      mockHolders.add(holder);
      return () => void mockHolders.delete(holder);
    }, []),
}));
