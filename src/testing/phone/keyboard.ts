import { act } from "@testing-library/react-native";
import { DeviceEventEmitter } from "react-native";

/** On a screen 844 points high; less of it than the keyboard takes, since it also lies over the phone's buttons. */
const SHOWN = { screenX: 0, screenY: 534, width: 390, height: 262 };

const tell = (event: string, endCoordinates: typeof SHOWN) =>
  act(() => DeviceEventEmitter.emit(event, { endCoordinates, easing: "keyboard", duration: 0 }));

/** The phone's keyboard comes up over the app, which stays as large as it was. */
export const showKeyboard = () => tell("keyboardDidShow", SHOWN);
export const hideKeyboard = () => tell("keyboardDidHide", { ...SHOWN, screenY: 844, height: 0 });
