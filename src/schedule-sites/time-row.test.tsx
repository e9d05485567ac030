import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { pickNext } from "@/testing/phone/date-dialog";
import { TimeRow } from "./time-row";

const sevenOn = (date: number) => new Date(2025, 2, date, 7);
/**
 * The async act waits for the dialog's promise, so that onChange has run by the time a test looks.
 */
const tapTime = () => act(async () => fireEvent.press(screen.getByLabelText("Start time, 7:00 AM")));

it("takes the time that is picked, and keeps the day", async () => {
  const onChange = jest.fn();
  render(<TimeRow label="Start time" on onToggle={jest.fn()} value={sevenOn(6)} onChange={onChange} />);
  await tapTime();
  expect(onChange).not.toHaveBeenCalled();

  // Months count from zero: 1 June 16:45 is picked for 6 March, and just the 16:45 is taken over.
  pickNext(new Date(2025, 5, 1, 16, 45));
  await tapTime();
  expect(onChange).toHaveBeenCalledWith(new Date(2025, 2, 6, 16, 45));
});

it("shows no time while it is off", () => {
  render(<TimeRow label="Start time" on={false} onToggle={jest.fn()} value={sevenOn(6)} onChange={jest.fn()} />);
  expect(screen.queryByText("7:00 am")).toBeNull();
});
