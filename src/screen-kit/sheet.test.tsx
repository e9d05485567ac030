import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Alert } from "react-native";
import { showAlert } from "@/platform/alert";
import { inTheApp } from "@/testing/in-the-app";
import { alertTitles, user } from "@/testing/phone-user";
import { Button } from "./button";
import { Sheet } from "./sheet";

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isResting = () => screen.queryByTestId("resting") !== null;

test("a second tap neither hits what a sheet brings under the finger nor what lies under it", async () => {
  jest.useFakeTimers();
  const sheet = (
    <Sheet title="Send it?" onClose={() => {}} footer={<Button label="Send" />}>
      {null}
    </Sheet>
  );
  const { rerender } = render(sheet, inTheApp);
  expect(isResting()).toBe(true);
  await pass(400);
  expect(isResting()).toBe(false);

  rerender(<Button label="Delete" />);
  expect(isResting()).toBe(true);
  await pass(400);
  expect(isResting()).toBe(false);
});

test("a second tap on an alert's button doesn't hit what lies under it", async () => {
  jest.useFakeTimers();
  render(<Button label="Delete" />, inTheApp);
  const alert = jest.spyOn(Alert, "alert").mockImplementation();
  showAlert("Payment recorded");
  expect(isResting()).toBe(false);
  await pass(500);
  act(() => alert.mock.calls[0]?.[2]?.[0]?.onPress?.());
  expect(isResting()).toBe(true);
});

test.each<[string, { changed?: boolean; busy?: boolean }, string, number, number]>([
  ["closes at once when nothing was typed", {}, "", 0, 1],
  ["asks before what was typed is lost", { changed: true }, "Leave it", 1, 1],
  ["leaves what was typed when the user stays", { changed: true }, "Stay", 1, 0],
  ["does nothing while it is saved", { changed: true, busy: true }, "", 0, 0],
])("a tap beside a sheet %s", async (_does, state, answer, questions, closings) => {
  user.answers = [answer];
  const onClose = jest.fn();
  render(
    <Sheet title="Note" {...state} onClose={onClose} footer={null}>
      {null}
    </Sheet>,
    inTheApp,
  );
  await act(async () => void fireEvent.press(screen.getByRole("button", { name: "Close" })));
  expect(alertTitles()).toEqual(Array(questions).fill("Leave without saving?"));
  expect(onClose).toHaveBeenCalledTimes(closings);
});
