import { router } from "expo-router";
import { act, renderRouter, screen } from "expo-router/testing-library";
import { useState } from "react";
import { Text } from "react-native";
import { pressBack } from "@/testing/phone/back-button";
import { useBackButton } from "./use-back-button";

function Home() {
  const [isEditing, setIsEditing] = useState(true);
  useBackButton(isEditing, () => setIsEditing(false));
  return <Text>{isEditing ? "Editing" : "Not editing"}</Text>;
}

test("back leaves the state first and then the screen; a screen that is covered doesn't hear of it", () => {
  const app = renderRouter({ activity: () => null, feed: Home, "home-add": () => null }, { initialUrl: "/activity" });
  act(() => router.push("/feed"));
  act(() => router.push("/home-add"));
  pressBack();
  expect(app.getPathname()).toBe("/feed");
  expect(screen.getByText("Editing")).toBeOnTheScreen();

  pressBack();
  expect(app.getPathname()).toBe("/feed");
  expect(screen.getByText("Not editing")).toBeOnTheScreen();

  pressBack();
  expect(app.getPathname()).toBe("/activity");
});
