import { screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { itemsViewOf } from "./items-view";

const business = sampleBusiness();

test.each([undefined, null, "list", {}, { itemsView: "kanban" }])(
  "settings like %j mean the usual view",
  (settings) => {
    expect(itemsViewOf(settings)).toBe("tracker");
  },
);

test("the view is chosen for everyone, and stays when the server refuses", async () => {
  await business.signIn("owner");
  await open("/items-view");
  await tap(/^Progress list \(usual\), .*Chosen$/);
  expect(business.calls("orgs:setItemsView")).toEqual([]);
  await tap(/^As before/);
  expect(business.calls("orgs:setItemsView")).toEqual([{ view: "list" }]);
  expect(screen.getByLabelText(/^As before.*Chosen$/)).toBeVisible();

  business.faults.set({ fail: 503, paths: ["orgs:setItemsView"] });
  await tap(/^Workshop whiteboard/);
  await settle();
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByLabelText(/^As before.*Chosen$/)).toBeVisible();
});
