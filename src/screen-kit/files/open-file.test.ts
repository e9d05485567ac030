import { router } from "expo-router";
import { openChatFile, openFile } from "./open-file";

const push = jest.spyOn(router, "push").mockImplementation(() => {});

const opened = () => {
  const [[screen] = []] = push.mock.calls.slice(-1);
  const { pathname, params } = screen as { pathname: string; params: Record<string, string> };
  // The router decodes once more on the way.
  return [pathname, Object.fromEntries(Object.entries(params).map(([name, text]) => [name, decodeURIComponent(text)]))];
};

test("files open in the screen that can show them", () => {
  openFile({ id: "f1", name: "50% off.pdf" });
  expect(opened()).toEqual(["/file", { id: "f1", name: "50% off.pdf" }]);

  openFile({ id: "f1", name: "Plan", mimeType: "application/pdf" }, { pages: [10, 3, 10], from: "email", own: true });
  expect(opened()).toEqual([
    "/file",
    { id: "f1", name: "Plan", type: "application/pdf", pages: "3,10", from: "email", own: "1" },
  ]);

  openFile({ id: "f2", name: "Re quote.msg" }, { pages: [1], own: true });
  expect(opened()).toEqual(["/email-file", { id: "f2", name: "Re quote.msg" }]);

  openChatFile({ path: "/api/chat/1?x=1", name: "mail.eml", mimeType: "message/rfc822" });
  expect(opened()).toEqual(["/file", { path: "/api/chat/1?x=1", name: "mail.eml", type: "message/rfc822" }]);
});
