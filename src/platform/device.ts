import * as Application from "expo-application";
import * as Device from "expo-device";

/** False on an emulator. */
export const isRealDevice = Device.isDevice;

/** The name its owner gave the phone. */
export const deviceName = Device.deviceName ?? undefined;
export const modelName = Device.modelName ?? undefined;

/** Of the installed package: the version that people read, and the number that grows with every package. */
export const appVersion = Application.nativeApplicationVersion ?? undefined;
export const appBuild = Application.nativeBuildVersion ?? undefined;
