import { router, useNavigation } from "expo-router";

/**
 * Goes back from this screen, once: a second tap, or a save that ends after the user has left, must not close the
 * screen below as well. Tells whether it did.
 */
export function useLeaveScreen(): () => boolean {
  const navigation = useNavigation();
  return () => {
    const isInFront = navigation.isFocused();
    if (isInFront) router.back();
    return isInFront;
  };
}
