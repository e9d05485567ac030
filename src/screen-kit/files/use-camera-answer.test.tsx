import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { CodeCamera, canScanCodes } from "@/platform/code-camera";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { camera } from "@/testing/phone/camera";
import { useCameraAnswer } from "./use-camera-answer";

const read = jest.fn();

function Scan() {
  const { answer, ask } = useCameraAnswer();
  return answer === "allowed" ? <CodeCamera torch onCode={read} /> : <Text onPress={ask}>{answer}</Text>;
}

test("the camera opens once the user has allowed it, in the phone's settings too, and reads codes", async () => {
  Object.assign(camera, { isAllowed: false, canAsk: false });
  expect(canScanCodes).toBe(true);
  render(<Scan />);
  expect(await screen.findByText("settings")).toBeOnTheScreen();

  leaveApp();
  camera.isAllowed = true;
  await act(async () => returnToApp());
  expect(screen.getByLabelText("Camera with its torch on")).toBeOnTheScreen();
  await camera.see("JP1040");
  expect(read.mock.calls).toEqual([["JP1040"]]);
});
