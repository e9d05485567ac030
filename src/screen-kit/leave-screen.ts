import { router, useNavigation } from "expo-router";

/**
 * Goes back from this screen, once: a second tap, or a save that ends after the user has left, must not close the
 * screen below as well.
 */
export function useLeaveScreen(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) router.back();
  };
}
