import { act, fireEvent, renderRouter, screen } from "expo-router/testing-library";
import { Alert } from "react-native";
import { stopAtNoon } from "./noon";

/** The phone's alerts, as they were shown. */
export const alert = jest.spyOn(Alert, "alert");

/** Somebody with the phone in their hand, for the journeys of screen tests. */
export const user = {
  /** The buttons that they tap in alerts; an alert without any of them is put away. */
  answers: [] as string[],
};

beforeEach(() => {
  stopAtNoon();
  user.answers = [];
  alert.mockReset().mockImplementation((_title, _message, buttons = []) => {
    // They read it first.
    jest.setSystemTime(Date.now() + 500);
    const wanted = buttons.find(({ text = "" }) => user.answers.includes(text));
    (wanted ?? buttons.find(({ style }) => style === "cancel"))?.onPress?.();
  });
});

/** Every alert since the test began: its title and its message. */
export const alerts = () => alert.mock.calls.map(([title, message]) => [title, message]);
export const alertTitles = () => alert.mock.calls.map(([title]) => title);

/** By itself long enough for what is typed to be searched for, and for answers that ask for more. */
export async function settle(ms = 150): Promise<void> {
  for (let turn = 0; turn < 3; turn += 1) await act(() => jest.advanceTimersByTimeAsync(ms));
}

export async function open(address: string) {
  const app = renderRouter("src/routes", { initialUrl: address });
  await settle();
  return app;
}

export async function tap(label: string | RegExp, times = 1): Promise<void> {
  const button = screen.getByLabelText(label);
  for (let tapped = 0; tapped < times; tapped += 1) fireEvent.press(button);
  await settle();
}

export async function type(label: string | RegExp, text: string): Promise<void> {
  fireEvent.changeText(screen.getByLabelText(label), text);
  await settle();
}

/** Types a text and Enter before the app has drawn the last keys, as a barcode scanner does. */
export async function typeAndEnter(label: string | RegExp, text: string): Promise<void> {
  const field = screen.getByLabelText(label);
  await act(async () => {
    fireEvent.changeText(field, text);
    fireEvent(field, "submitEditing");
  });
  await settle();
}
