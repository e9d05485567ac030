import { type AndroidNativeProps, DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { set } from "date-fns/set";

/** The phone's calendar and clock. The user backs out unless a test says what is picked. */
jest.mock("@react-native-community/datetimepicker", () => ({
  DateTimePickerAndroid: {
    open: jest.fn(({ onDismiss }: AndroidNativeProps) => onDismiss?.()),
    dismiss: jest.fn(async () => false),
  },
}));

/** The user picks this when the calendar or the clock opens next. The clock leaves the day that it opens with. */
export const pickNext = (picked: Date) =>
  jest.mocked(DateTimePickerAndroid.open).mockImplementationOnce(({ mode, value, onValueChange }) => {
    const answer = mode === "time" ? set(value, { hours: picked.getHours(), minutes: picked.getMinutes() }) : picked;
    onValueChange?.({ nativeEvent: { timestamp: answer.getTime(), utcOffset: 0 } }, answer);
  });
