import { useNavigation } from "expo-router";

/**
 * For what a screen opens only once the server has answered, such as a chat that had to be started first:
 * `leadOn(() => openScreen("/chats/[id]", { id }))`. Whoever has gone elsewhere meanwhile stays there.
 */
export function useLeadOn() {
  const navigation = useNavigation();
  return (open: () => void): void => {
    if (navigation.isFocused()) open();
  };
}

export type LeadOn = ReturnType<typeof useLeadOn>;
