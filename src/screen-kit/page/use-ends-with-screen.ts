import { useNavigation } from "expo-router";
import { useEffect, useEffectEvent } from "react";

/**
 * For what ends with its screen, such as a call. The screen's own buttons and "back" say so; a link or a notification
 * that leads down past it asks first.
 */
export function useEndsWithScreen(isOn: boolean, mayEnd: () => Promise<boolean>): void {
  const navigation = useNavigation();
  const ask = useEffectEvent(mayEnd);
  useEffect(() => {
    if (!isOn) return;
    return navigation.addListener("beforeRemove", async (event) => {
      const { action } = event.data;
      if (action.type !== "POP_TO") return;
      event.preventDefault();
      if (await ask()) navigation.dispatch(action);
    });
  }, [isOn, navigation]);
}
