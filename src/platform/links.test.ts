/*
 * Tries `openLink` with allowed and refused kinds of address, and checks both its answer and
 * whether the phone was asked.
 */
import { Linking } from "react-native";
import { openLink } from "./links";

test.each([
  ["https://example.com/a?b=c", true],
  ["HTTP://example.com", true],
  ["tel:+61400000000", true],
  ["mailto:ana@example.com", true],
  ["javascript:alert(1)", false],
  ["file:///data/data/zovri/session", false],
  ["intent://scan/#Intent;scheme=zxing;end", false],
  ["zovri://oauth?code=1", false],
  ["example.com", false],
])("the link %s is handed to the phone: %s", async (link, isOpened) => {
  jest.mocked(Linking.openURL).mockClear();
  expect(await openLink(link)).toBe(isOpened);
  // The answer alone isn't enough: false also comes back when the phone was asked and couldn't
  // open the link.
  expect(Linking.openURL).toHaveBeenCalledTimes(isOpened ? 1 : 0);
});
