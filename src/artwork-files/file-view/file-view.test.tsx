import { Image } from "expo-image";
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { webPages } from "@/testing/phone/web-view";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";
import { certificateFiles } from "../../../sample-server/areas/venue-site/certificates";

const business = sampleBusiness();

beforeEach(() => business.signIn("office"));

const LAID_OUT = { nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 700 } } };

/** Opens a file, and gives its pages the room that a phone has. */
async function openFile(query: string) {
  const app = await open(`/file?${query}`);
  const pages = screen.queryByTestId("pages");
  if (pages) fireEvent(pages, "layout", LAID_OUT);
  await settle();
  return app;
}

const onlyPicture = () => screen.UNSAFE_getByType(Image);
const address = () => onlyPicture().props.source.uri.replace("https://zovri.example/api/drive/", "");

/** The picture on screen can't be had. */
async function fail() {
  act(() => onlyPicture().props.onError({ error: "404" }));
  await settle();
}

test.each([
  ["id=drawing-5", "Page 1 of 5", true],
  ["id=drawing-5&page=4", "Page 4 of 5", false],
  ["id=drawing-5&pages=3,5", "Page 3 of 5", false],
  ["id=artboards&name=Flags.ai", "Artboard 1 of 4", true],
  ["id=artboards&name=Flags.ai&from=email", "Artboard 1 of 4", false],
])("/file?%s opens at %s and offers to remove it: %s", async (query, words, isRemovable) => {
  await openFile(query);
  expect(screen.getByText(words)).toBeVisible();
  expect(!!screen.queryByLabelText("Remove this file")).toBe(isRemovable);
});

test("a file of five pages doesn't pass for one of a single page because an answer got lost", async () => {
  business.faults.set({ fail: "drop before saving", paths: ["/api/drive/drawing-5"], times: 1 });
  await openFile("id=drawing-5&name=Signs.pdf");
  expect(screen.queryByText(/^Page 1 of/)).toBeNull();
  await settle(1_000);
  expect(screen.getByText("Page 1 of 5")).toBeVisible();
});

test("a file of which nobody knows what it is doesn't pass for one that can't be shown", async () => {
  business.faults.set({ fail: 503, paths: ["drive:get"] });
  await openFile("id=notes");
  await settle(3_000);
  expect(screen.getByText(/^Zovri couldn't show this one here/)).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByText(/Bring the long ladder/)).toBeVisible();
});

test("some pages of a file are turned among themselves, and two quick taps count twice", async () => {
  await openFile("id=drawing-12&pages=3,5,9");
  await tap("Next page", 2);
  expect(screen.getByText("Page 9 of 12")).toBeVisible();
  expect(screen.getByLabelText("Next page")).toBeDisabled();
  await tap("Previous page");
  expect(screen.getByText("Page 5 of 12")).toBeVisible();
});

test("a picture is tried at one address after another, until another app has to show it", async () => {
  await openFile("id=stored-street&name=Street.heic");
  const tried = [address()];
  await fail();
  tried.push(address());
  await fail();
  tried.push(address());
  expect(tried).toEqual(["stored-street?thumb=preview", "stored-street?render=large&page=1", "stored-street"]);
  expect(onlyPicture().props.source.headers.authorization).toMatch(/^Bearer /);
  await fail();
  expect(screen.getByText(/^Zovri couldn't show this one here/)).toBeVisible();
  expect(screen.getByLabelText("Open")).toBeVisible();
  // It may have been the signal.
  await tap("Try again");
  fireEvent(screen.getByTestId("pages"), "layout", LAID_OUT);
  expect(address()).toBe(tried[0]);
});

test("one page of several that can't be drawn leaves the others", async () => {
  await openFile("id=drawing-2");
  expect(address()).toBe("drawing-2?render=large&page=1");
  await fail();
  await fail();
  expect(screen.getByText("This page couldn't be drawn.")).toBeVisible();
  await tap("Try again");
  expect(address()).toBe("drawing-2?render=large&page=1");
  await tap("Next page");
  expect(screen.getByText("Page 2 of 2")).toBeVisible();
});

test("the sign-in goes to no other server", async () => {
  const elsewhere = "https://zovri.example.evil/plan";
  await openFile(`path=${encodeURIComponent(`${elsewhere}.png`)}&name=plan.png`);
  expect(onlyPicture().props.source).toEqual({ uri: `${elsewhere}.png` });
  await openFile(`path=${encodeURIComponent(`${elsewhere}.docx`)}&name=plan.docx`);
  expect(screen.getByText(/^Zovri couldn't show this one here/)).toBeVisible();
  expect(business.sentTo("/plan.docx")).toEqual([]);
});

test("an e-mail opens in its own screen, and back leads to where it was opened from", async () => {
  const app = await open("/jobs/job-1044");
  act(() => router.push("/file?id=mail-file"));
  await settle();
  expect(app.getPathname()).toBe("/email-file");
  act(() => router.back());
  await settle();
  expect(app.getPathname()).toBe("/jobs/job-1044");
});

test("a removed file is gone for everyone, also when the answer got lost", async () => {
  const app = await open("/jobs/job-1044");
  act(() => router.push("/file?id=notes&name=Notes.txt"));
  await settle();
  await tap("Remove this file");
  expect(business.calls("artworkFiles:remove")).toEqual([]);
  user.answers = ["Remove"];
  business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:remove"] });
  await tap("Remove this file");
  await settle(5_000);
  expect(business.server.store.find(storedFiles, "notes")).toBeUndefined();
  expect(alertTitles()).toEqual(["Remove this file?", "Remove this file?"]);
  expect(app.getPathname()).toBe("/jobs/job-1044");
});

test("who may not add files takes off only their own", async () => {
  await business.signIn("installer");
  await openFile("id=photo-card-front&name=Front.jpg");
  expect(screen.queryByLabelText("Remove this file")).toBeNull();
  await openFile("id=photo-card-front&name=Front.jpg&own=1");
  user.answers = ["Remove"];
  await tap("Remove this file");
  expect(business.server.store.find(certificateFiles, "photo-card-front")).toBeUndefined();
});

test("documents are read without running or fetching anything in them", async () => {
  await openFile("id=letter");
  const { source, javaScriptEnabled } = webPages[0]?.view ?? {};
  expect(javaScriptEnabled).toBe(false);
  expect(source).toMatchObject({ html: expect.stringMatching(/default-src 'none';.*<h1>Signs for North Beach/s) });
  expect(await webPages[0]?.goTo("https://northbeach.example/colours")).toBe(false);
});

test("a workbook is read sheet by sheet, and a long one up to a point", async () => {
  await openFile("id=workbook");
  expect(screen.getByText("Red over yellow")).toBeVisible();
  await tap("Where they go");
  expect(screen.getByText("Main beach")).toBeVisible();
  await openFile("id=seats");
  expect(screen.getByText("Guest 1")).toBeVisible();
  expect(screen.getByText("And 141 more rows. Share it to see them all in Excel.")).toBeVisible();
});
