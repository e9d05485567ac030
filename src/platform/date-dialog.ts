import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { anyMomentAt, type ClockTime, clockOf, type Day, dayOf, momentAt } from "@/records/time";
import { lieOverApp } from "./over-the-app";

/** The phone's own calendar, opened at a day. Answers null when the user backs out. */
export async function pickDay(day: Day, latest?: Day): Promise<Day | null> {
  const picked = await open("date", momentAt(day, "12:00"), latest && momentAt(latest, "12:00"));
  return picked && dayOf(picked);
}

/** The phone's own clock, opened at a time. Answers null when the user backs out. */
export async function pickTime(time: ClockTime): Promise<ClockTime | null> {
  const picked = await open("time", anyMomentAt(time));
  return picked && clockOf(picked);
}

const open = (mode: "date" | "time", value: Date, maximumDate?: Date): Promise<Date | null> =>
  new Promise((resolve) => {
    // Of two that are opened at once, the phone shows one and never tells of the other.
    const leave = async () => (await DateTimePickerAndroid.dismiss(mode)) || answer(null);
    const end = lieOverApp(() => void leave().catch(() => {}));
    const answer = (picked: Date | null) => {
      end();
      resolve(picked);
    };
    DateTimePickerAndroid.open({
      mode,
      value,
      maximumDate,
      is24Hour: false,
      onValueChange: (_event, picked) => answer(picked),
      onDismiss: () => answer(null),
      // It can't open once the app has gone from the screen.
      onError: () => answer(null),
    });
  });
