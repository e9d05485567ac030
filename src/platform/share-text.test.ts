/*
 * With neither share sheet nor clipboard to be had, `shareText` falls through to its alert, and
 * only the OK button settles its promise.
 */
import { alert, settle } from "@/testing/phone-user";
import { shareText } from "./share-text.web";

test("in a browser without a share sheet, what follows waits until the text has been read", async () => {
  // Leaves the alert standing, unanswered.
  alert.mockImplementation(() => {});
  const goOn = jest.fn();
  shareText("Here's the page").then(goOn);
  await settle(500);
  expect(goOn).not.toHaveBeenCalled();
  const [title, message, [ok] = []] = alert.mock.calls[0] ?? [];
  expect([title, message]).toEqual(["Copy this text to share it", "Here's the page"]);
  ok?.onPress?.();
  await settle();
  expect(goOn).toHaveBeenCalled();
});
