import { act } from "@testing-library/react-native";
import { DeviceEventEmitter } from "react-native";

/** Presses the phone's back button. What lies in a window of its own, such as a sheet, doesn't hear of it here. */
export const pressBack = () => act(() => DeviceEventEmitter.emit("hardwareBackPress"));
