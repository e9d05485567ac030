import { documentPicker } from "@/testing/phone/document-picker";
import { lentFiles, phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alerts } from "@/testing/phone-user";
import { pickFrom, typeOf } from "./pick-files";

it.each([
  ["Quote.PDF", "application/octet-stream", "application/pdf"],
  ["Plan.DWG", undefined, "image/vnd.dwg"],
  ["Logo.jpg", "image/png", "image/png"],
  ["README", "", "application/octet-stream"],
])("takes %s of type %s for %s", (name, given, type) => {
  expect(typeOf(name, given)).toBe(type);
});

const contents = async (source: "library" | "files") =>
  (await pickFrom(source)).map(({ uri, fileSize }) => [phoneFiles.get(uri), fileSize]);

it("brings the photos before one that the phone can't read, and says so in the app's words", async () => {
  phoneFiles.set("file:///cache/ImagePicker/earlier.jpeg", "earlier");
  jest.useFakeTimers({ now: Date.now() + 60_000 });
  photoPicker.picks = ["a", "b", "raw", "c"].map((fileName) => {
    phoneFiles.set(`file:///${fileName}`, fileName);
    return { uri: `file:///${fileName}`, fileName, width: 4, height: 3 };
  });
  photoPicker.unreadable = "raw";
  for (const beginning of ["", "r"]) {
    photoPicker.beginning = beginning;
    expect(await contents("library")).toEqual([
      ["a", 1],
      ["b", 1],
    ]);
  }
  photoPicker.beginning = "";
  photoPicker.unreadable = "a";
  phoneFiles.clear();
  expect(await contents("library")).toEqual([]);
  photoPicker.unreadable = undefined;
  const onlyTwo = ["Only 2 photos came along", "This phone can't read all of the others. Add those one at a time."];
  expect(alerts()).toEqual([
    onlyTwo,
    onlyTwo,
    ["This phone can't read that photo", "If it lies in a cloud, check your signal. Of several, add one at a time."],
  ]);
});

it("copies files beside the app's other work, also from apps that don't know their size", async () => {
  documentPicker.picks = ["plan", "stream", "gone"].map((name) => ({
    uri: `content:///${name}`,
    name,
    lastModified: 0,
  }));
  lentFiles.set("content:///plan", { content: "the plan" });
  lentFiles.set("content:///stream", { content: "from a cloud", streams: true });
  expect(await contents("files")).toEqual([
    ["the plan", 8],
    ["from a cloud", 12],
  ]);
  expect(alerts().map(([title]) => title)).toEqual(["Only 2 files came along"]);
});
