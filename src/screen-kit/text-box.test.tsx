import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { inTheApp } from "@/testing/in-the-app";
import { TextBox } from "./text-box";

interface CountProps {
  end: string;
  save: (typed: string) => void;
}

function Count({ end, save }: CountProps) {
  const [typed, type] = useState("2");
  return <TextBox value={typed} onChangeText={type} {...{ [end]: () => save(typed) }} />;
}

test.each(["onSubmitEditing", "onBlur"])("%s knows the keys that arrived just before it", (end) => {
  const save = jest.fn();
  render(<Count end={end} save={save} />, inTheApp);
  const box = screen.getByDisplayValue("2");
  act(() => {
    fireEvent.changeText(box, "25");
    fireEvent(box, end);
  });
  expect(save.mock.calls).toEqual([["25"]]);
});
