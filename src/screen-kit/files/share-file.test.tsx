import { startActivityAsync } from "expo-intent-launcher";
import { shareAsync } from "expo-sharing";
import { Alert } from "react-native";
import { isWorkUnderWay } from "@/platform/work-under-way";
import { openOnPhone, shareFile } from "./share-file";

const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});
const fetched = jest.spyOn(globalThis, "fetch");

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  fetched.mockImplementation(async () => new Response("%PDF"));
});

test("some pages of a file are shared as a PDF under a name of their own", async () => {
  await shareFile({ id: "s1" }, "logo.ai", "application/illustrator", { pages: [1, 3] });
  expect(shareAsync).toHaveBeenCalledWith(expect.stringMatching(/\/logo\.ai%20\(pages%201%2C%203\)\.pdf$/), {
    dialogTitle: "logo.ai (pages 1, 3).pdf",
    mimeType: "application/pdf",
  });
});

test("the app knows that a share sheet is open, and a second tap opens no other", async () => {
  let close = () => {};
  jest.mocked(shareAsync).mockReturnValueOnce(new Promise((resolve) => (close = resolve)));
  const sharing = shareFile({ id: "s2" }, "plan.pdf");
  await jest.advanceTimersByTimeAsync(60_000);
  expect(isWorkUnderWay()).toBe(true);
  const secondTap = shareFile({ id: "s2" }, "plan.pdf");
  close();
  await Promise.all([sharing, secondTap]);
  expect(shareAsync).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(isWorkUnderWay()).toBe(false);
});

test("a file opens in the phone's app for it, else it is offered for sharing", async () => {
  expect(await openOnPhone({ id: "s3" }, "film.mp4", "video/mp4")).toBe(true);
  expect(startActivityAsync).toHaveBeenCalledWith("android.intent.action.VIEW", {
    data: expect.stringMatching(/^content:.*\/film\.mp4$/),
    type: "video/mp4",
    flags: 1,
  });
  expect(shareAsync).not.toHaveBeenCalled();

  jest.mocked(startActivityAsync).mockRejectedValueOnce(new Error("No app takes it."));
  expect(await openOnPhone({ id: "s3" }, "film.mp4", "video/mp4")).toBe(true);
  expect(shareAsync).toHaveBeenCalledTimes(1);
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  ["by its name", "p1", "Update.APK", "application/octet-stream"],
  ["by its type", "p2", "invoice", "application/vnd.android.package-archive"],
])("a package that came by e-mail, told %s, never reaches the phone's installer", async (_how, id, name, type) => {
  expect(await openOnPhone({ id }, name, type)).toBe(true);
  expect(startActivityAsync).not.toHaveBeenCalled();
  expect(shareAsync).toHaveBeenCalledTimes(1);
});

test("failures are said in words", async () => {
  fetched.mockImplementation(async () => new Response("", { status: 500 }));
  await shareFile({ id: "s4" }, "plan.pdf");
  expect(await openOnPhone({ id: "s4" }, "plan.pdf")).toBe(false);
  expect(alert.mock.calls.map(([title, words]) => [title, words])).toEqual([
    ["Couldn't share this file", "Check your signal and try again."],
    ["Couldn't open this file", "Check your signal and try again."],
  ]);
});

test("a download that has gone silent fails in the end, and can be tried again", async () => {
  fetched.mockReturnValueOnce(new Promise(() => {}));
  const sharing = shareFile({ id: "s5" }, "plan.pdf");
  await jest.advanceTimersByTimeAsync(120_000);
  await sharing;
  expect(alert.mock.calls.map(([title]) => title)).toEqual(["Couldn't share this file"]);

  await shareFile({ id: "s5" }, "plan.pdf");
  expect(shareAsync).toHaveBeenCalledTimes(1);
});
