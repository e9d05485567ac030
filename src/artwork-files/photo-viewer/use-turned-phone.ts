import { type NativeStackNavigationOptions, useNavigation } from "expo-router";
import { useEffect } from "react";

const both: NativeStackNavigationOptions = { orientation: "all" };
const upright: NativeStackNavigationOptions = { orientation: "portrait_up" };

/** While this is on screen, the app turns with the phone; everywhere else it stands upright. */
export function useTurnedPhone(): void {
  const navigation = useNavigation();
  useEffect(() => {
    navigation.setOptions(both);
    return () => navigation.setOptions(upright);
  }, [navigation]);
}
