import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { shareAsync } from "expo-sharing";
import { openScreen } from "@/app-frame/opening/open-screen";
import { phoneFiles, room } from "@/testing/phone/file-system";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { layouts } from "../../../sample-server/areas/paper/tables";

const business = sampleBusiness();

test("what should change stays for whoever leaves the layout before they have seen it changed", async () => {
  const address = "/paper-layout?id=ptp_pallet";
  const words = () => screen.getByLabelText("What should change");
  await business.signIn("owner");
  await open(address);
  await type("What should change", "Add the customer");
  business.faults.set({ delay: 1000, paths: ["paper:suggest"] });
  await tap("Change it");
  act(() => router.back());
  await settle(1000);
  act(() => router.push(address));
  await settle();
  expect(words()).toHaveDisplayValue("Add the customer");
  business.faults.set();
  await tap("Change it");
  expect(screen.getByText("Changed, not kept yet")).toBeVisible();
  expect(words()).toHaveDisplayValue("");
});

test.each([100, 0])("a change of which %i bytes fit isn't shared, and leaves the phone no fuller", async (left) => {
  jest.mocked(shareAsync).mockClear();
  await business.signIn("owner");
  await open("/paper-layout?id=ptp_pallet");
  await type("What should change", "Add the customer");
  await tap("Change it");
  const papers = () => [...phoneFiles.keys()].filter((address) => address.includes("/paperwork/"));
  room.left = left;
  await tap("See it first");
  room.left = Number.POSITIVE_INFINITY;
  const words = "Your phone is out of room for this file. Free up some space and try again.";
  expect([alerts(), papers(), jest.mocked(shareAsync).mock.calls]).toEqual([[["That didn't save", words]], [], []]);
  await tap("See it first");
  expect([papers().length, jest.mocked(shareAsync).mock.calls.length]).toEqual([1, 1]);
});

test("a change takes the place of a newer layout only after a question", async () => {
  const html = () => business.server.store.find(layouts, "ptp_pallet")?.html;
  await business.signIn("owner");
  await open("/paper-layout?id=ptp_pallet");
  await type("What should change", "Add the customer");
  await tap("Change it");
  business.colleague(({ patch }) => patch(layouts, "ptp_pallet", { html: "<p>Newer</p>" }));
  await tap("Keep it");
  expect(alertTitles()).toEqual(["This layout has changed meanwhile"]);
  expect(html()).toBe("<p>Newer</p>");
  user.answers = ["Save mine"];
  await tap("Keep it");
  expect(html()).toContain("{{customer");
  expect(screen.queryByText("Changed, not kept yet")).toBeNull();
});

test("whoever leaves while a change is being kept is still asked, and it is kept", async () => {
  await business.signIn("owner");
  await open("/");
  await act(async () => openScreen("/paper-layout", { id: "ptp_pallet" }));
  await settle();
  await type("What should change", "Add the customer");
  await tap("Change it");
  business.colleague(({ patch }) => patch(layouts, "ptp_pallet", { html: "<p>Newer</p>" }));
  business.faults.set({ delay: 2000, slow: ["paper:template"] });
  user.answers = ["Save mine"];
  await tap("Keep it");
  await act(async () => router.back());
  await settle(5000);
  expect(alertTitles()).toEqual(["This layout has changed meanwhile"]);
  expect(business.server.store.find(layouts, "ptp_pallet")?.html).toContain("{{customer");
});
