import { fireEvent, render, screen } from "@testing-library/react-native";
import { type ReactNode, useState } from "react";
import type { OpenHours } from "@/records/opening-hours";
import { YesNoField } from "./choice-field";
import { HoursField } from "./hours-field";
import { LinesField } from "./lines-field";
import { fromNumber, NumberField, toNumber } from "./number-field";

interface FormProps<Value> {
  opened: Value;
  field: (value: Value, set: (value: Value) => void) => ReactNode;
  onDraw: (value: Value) => void;
}

function Form<Value>({ opened, field, onDraw }: FormProps<Value>) {
  const [value, set] = useState(opened);
  onDraw(value);
  return field(value, set);
}

/** Draws a field as a form does, and tells what the form holds by now. */
function draw<Value>(opened: Value, field: FormProps<Value>["field"]) {
  const form = { value: opened };
  render(
    <Form
      opened={opened}
      field={field}
      onDraw={(value) => {
        form.value = value;
      }}
    />,
  );
  return form;
}

const tap = (label: string) => fireEvent.press(screen.getByLabelText(label));

test("yes and no can be left unsaid, and taken back", () => {
  const form = draw<boolean | undefined>(undefined, (value, set) => (
    <YesNoField label="Tail lift needed" value={value} onChange={set} />
  ));
  tap("Tail lift needed: No");
  expect(form.value).toBe(false);
  expect(screen.getByRole("button", { selected: true })).toBe(screen.getByLabelText("Tail lift needed: No"));
  tap("Tail lift needed: No");
  expect(form.value).toBeUndefined();
  tap("Tail lift needed: Yes");
  expect(form.value).toBe(true);
});

test("a number field takes digits and points alone", () => {
  const form = draw("", (value, set) => <NumberField label="Height limit" unit="mm" value={value} onChange={set} />);
  fireEvent.changeText(screen.getByLabelText("Height limit (mm)"), "-2,800 mm");
  expect(form.value).toBe("2800");
  fireEvent.changeText(screen.getByLabelText("Height limit (mm)"), "2,1");
  expect(() => toNumber(form.value)).toThrow("“2,1” isn't a number.");
});

test.each([
  ["2800", 2800],
  ["0.5", 0.5],
  ["1.", 1],
  ["0", undefined],
  [" ", undefined],
  [".", undefined],
  ["2.8.1", undefined],
])("“%s” is saved as %s", (typed, number) => {
  expect(toNumber(typed)).toBe(number);
  if (number) expect(toNumber(fromNumber(number))).toBe(number);
});

test("hours keep what isn't shown, and their days stand in the order of the week", () => {
  const hours: OpenHours[] = [{ days: ["fri", "mon"], from: "7:00", to: "17:00", note: "events only" }];
  const form = draw(hours, (value, set) => <HoursField label="Open" value={value} onChange={set} />);
  tap("Tue");
  tap("Fri");
  fireEvent.changeText(screen.getByLabelText("From"), "7.30");
  fireEvent.changeText(screen.getByLabelText("To"), "16:30:00");
  expect(form.value).toEqual([{ days: ["mon", "tue"], from: "7:30", to: "16:30", note: "events only" }]);
  tap("+ Add hours");
  fireEvent.press(screen.getAllByLabelText("Take these hours off")[0] as never);
  expect(form.value).toEqual([{ days: ["mon", "tue", "wed", "thu", "fri"], from: "07:00", to: "17:00" }]);
});

test("lines are added, changed and taken off by their place", () => {
  const form = draw(["Hi-vis", "Hi-vis"], (value, set) => (
    <LinesField label="Wear" placeholder="Hi-vis" value={value} onChange={set} />
  ));
  fireEvent.changeText(screen.getByLabelText("Wear 2"), "Steel caps");
  tap("+ Add a line");
  tap("Take off this line");
  tap("Take off Hi-vis");
  expect(form.value).toEqual(["Steel caps"]);
});
