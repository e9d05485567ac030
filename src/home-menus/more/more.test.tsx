import { fireEvent, screen } from "expo-router/testing-library";
import { keepUploads } from "@/screen-kit/uploads/kept-uploads";
import { phoneFiles } from "@/testing/phone/file-system";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";
import { sharingWords } from "./more";
import { updateWords } from "./update-row";

const business = sampleBusiness();

test("whoever signs out is told of the photos that would be lost, and leaves none behind", async () => {
  await business.signIn("installer");
  await open("/more");
  phoneFiles.set("file:///cache/a", "photo");
  const file = { uri: "file:///cache/a", width: 4, height: 3 };
  const to = { role: "site_photo", entityId: "job-1050" } as const;
  await keepUploads([{ id: "a", at: "job-1050", name: "Shed sign", file, to }]);
  await tap("Sign out");
  expect(alerts()).toEqual([["Sign out?", expect.stringMatching(/ 1 file hasn't gone up yet, and would be lost\.$/)]]);
  expect([...phoneFiles.values()]).toContain("photo");
  user.answers = ["Sign out"];
  await tap("Sign out");
  expect([...phoneFiles.values()]).not.toContain("photo");
});

test("an owner takes a page off a role's menu, and it leaves a colleague's More", async () => {
  await business.signIn("owner");
  await open("/more");
  fireEvent(screen.getByLabelText(/^Materials/), "longPress");
  await settle();
  for (const _tap of [1, 2, 3]) await tap(/^Printing, /);
  await settle(2000);
  expect(business.calls("orgs:setRolePage").map(({ on }) => on)).toEqual([false, true, false]);
  const theirs = await askAs("printer", business.server).read("orgs:myRole");
  expect(theirs.off).toContain("materials");
});

test("a change to who has a page that couldn't be saved is told, and the next one goes out all the same", async () => {
  await business.signIn("owner");
  await open("/more");
  fireEvent(screen.getByLabelText(/^Materials/), "longPress");
  await settle();
  business.faults.set({ fail: 500, paths: ["orgs:setRolePage"] });
  await tap(/^Printing, .* In their menu/);
  await settle(2000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  business.faults.set();
  await tap(/^Install, /);
  await settle(2000);
  expect(business.calls("orgs:setRolePage")).toHaveLength(2);
  await tap("Every page in the menu, Sidebar and menu");
  expect(screen.getByLabelText("Materials on for everyone")).toBeVisible();
});

test("on slow signal the next page is turned off while the last one is still on its way", async () => {
  await business.signIn("owner");
  user.answers = ["Turn off"];
  await open("/more");
  business.faults.set({ fail: "silence", paths: ["orgs:setMenuPage"] });
  for (const page of [/^Equipment/, /^Gallery/]) {
    fireEvent(screen.getByLabelText(page), "longPress");
    await settle();
    await tap(/^Turn off for everyone/);
  }
  expect(business.calls("orgs:setMenuPage").map(({ page }) => page)).toEqual(["equipment", "gallery"]);
});

test("the update and the shared location are told in words", () => {
  expect(updateWords({ phase: "downloading", got: 512, bytes: 1024 })).toBe("Downloading… 50%");
  expect(updateWords({ phase: "downloading", got: 1024, bytes: 1024 })).toBe("Downloading… 99%");
  expect(updateWords({ phase: "downloading" })).toBe("Downloading… 0%");
  expect(updateWords({ phase: "ready", bytes: 41_600_000 })).toBe("A new version is ready · 42 MB");
  const hoursText = "7 am to 5 pm";
  expect(sharingWords({ sharing: true, always: false, hoursText })).toBe("On, in work hours (7 am to 5 pm)");
  expect(sharingWords({ sharing: true, always: true, hoursText })).toBe("On, all the time");
});
