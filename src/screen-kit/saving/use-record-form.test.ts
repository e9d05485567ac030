import { act, renderHook } from "@testing-library/react-native";
import { useRecordForm } from "./use-record-form";

interface Sign {
  name: string;
  width: string;
}

/** A form that stays open while the record under it changes. */
function openForm(first: Sign) {
  const screen = renderHook((record: Sign) => useRecordForm(() => record, record), { initialProps: first });
  return {
    form: screen.result,
    change: screen.rerender,
    type: (typed: Partial<Sign>) => act(() => screen.result.current.set(typed)),
    save(now: Sign) {
      let sent = now;
      act(() => {
        sent = screen.result.current.toSave(now);
      });
      return sent;
    },
  };
}

test("when the record changes, what was typed stays and the rest follows", () => {
  const { form, change, type, save } = openForm({ name: "Fascia", width: "900" });
  type({ name: "Lightbox" });
  change({ name: "Fascia board", width: "1200" });
  expect(form.current).toMatchObject({ values: { name: "Lightbox", width: "1200" }, changed: ["name"] });
  expect(save({ name: "Fascia", width: "1500" })).toEqual({ name: "Lightbox", width: "1500" });
});

test("what is put back after a try is changed again, since the try may have come through", () => {
  const { form, change, type, save } = openForm({ name: "Fascia", width: "900" });
  type({ width: "1200" });
  save({ name: "Fascia", width: "900" });
  change({ name: "Fascia", width: "1200" });
  type({ width: "900" });
  expect(form.current.changed).toEqual(["width"]);
  expect(save({ name: "Fascia", width: "1200" })).toEqual({ name: "Fascia", width: "900" });
});

test("of a list, the entries changed here are laid over the ones that somebody else has changed", () => {
  const [weekdays, saturday, sunday] = [{ days: "Mon–Fri" }, { days: "Sat" }, { days: "Sun" }];
  const copyOf = (...hours: object[]) => ({ hours: structuredClone(hours) });
  const screen = renderHook(() => useRecordForm<{ hours: object[] }>(() => copyOf(weekdays, saturday)));
  const saveOver = (now: { hours: object[] }) => {
    let sent = now;
    act(() => {
      sent = screen.result.current.toSave(now);
    });
    return sent;
  };
  act(() => screen.result.current.set(copyOf({ days: "Daily" }, saturday)));
  expect(saveOver(copyOf(weekdays, saturday))).toEqual(copyOf({ days: "Daily" }, saturday));
  expect(saveOver(copyOf(weekdays, saturday, sunday))).toEqual(copyOf(saturday, sunday, { days: "Daily" }));
});
