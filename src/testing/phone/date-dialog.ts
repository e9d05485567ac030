import type { AndroidNativeProps } from "@react-native-community/datetimepicker";

/** The phone's calendar and clock. The user backs out unless a test says what is picked. */
jest.mock("@react-native-community/datetimepicker", () => ({
  DateTimePickerAndroid: { open: jest.fn(({ onDismiss }: AndroidNativeProps) => onDismiss?.()) },
}));
