import { type AndroidNativeProps, DateTimePickerAndroid } from "@react-native-community/datetimepicker";

/** The phone's calendar and clock. The user backs out unless a test says what is picked. */
jest.mock("@react-native-community/datetimepicker", () => ({
  DateTimePickerAndroid: {
    open: jest.fn(({ onDismiss }: AndroidNativeProps) => onDismiss?.()),
    dismiss: jest.fn(async () => false),
  },
}));

/** The user picks this when the calendar or the clock opens next. */
export const pickNext = (picked: Date) =>
  jest.mocked(DateTimePickerAndroid.open).mockImplementationOnce(({ onValueChange }) => {
    onValueChange?.({ nativeEvent: { timestamp: picked.getTime(), utcOffset: 0 } }, picked);
  });
