import { router, useNavigation, useRoute } from "expo-router";
import { CommonActions } from "expo-router/react-navigation";

/**
 * Closes this very screen, once: a second tap must not close the one below as well. Where another has come over it
 * meanwhile, that one stays, and going back leads past what is done.
 */
export function useLeaveScreen(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => {
    const stack = navigation.getState();
    if (navigation.isFocused()) router.back();
    else if (stack?.routes.some((route) => route.key === key))
      navigation.dispatch({ ...CommonActions.goBack(), source: key, target: stack.key });
  };
}
