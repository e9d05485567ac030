import { useEffect } from "react";

const mockUseEffect = useEffect;
const mockHolders = new Set<unknown>();

/** Whether something on the screen, or a transfer, keeps the phone's display on. */
export const isKeptAwake = () => mockHolders.size > 0;

jest.mock("expo-keep-awake", () => ({
  activateKeepAwakeAsync: async (tag: string) => void mockHolders.add(tag),
  deactivateKeepAwake: async (tag: string) => void mockHolders.delete(tag),
  useKeepAwake: () =>
    mockUseEffect(() => {
      const holder = {};
      mockHolders.add(holder);
      return () => void mockHolders.delete(holder);
    }, []),
}));
