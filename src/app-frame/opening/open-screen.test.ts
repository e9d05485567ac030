import { router } from "expo-router";
import { Keyboard } from "react-native";
import { openScreen } from "./open-screen";

test("the keyboard goes before another screen comes", () => {
  const steps: string[] = [];
  jest.spyOn(Keyboard, "dismiss").mockImplementation(() => steps.push("keyboard away"));
  jest.spyOn(router, "push").mockImplementation((address) => steps.push((address as { pathname: string }).pathname));
  openScreen("/todos");
  expect(steps).toEqual(["keyboard away", "/todos"]);
});
