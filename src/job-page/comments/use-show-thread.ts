import { useNavigation } from "expo-router";
import type { CommsParams } from "./open-comments";

/** Has the screen that asks show another conversation, also when the user has gone on to the next one meanwhile. */
export function useShowThread(): (threadId: string) => void {
  const navigation = useNavigation<{ setParams: (params: Partial<CommsParams>) => void }>();
  return (threadId) => navigation.setParams({ threadId });
}
