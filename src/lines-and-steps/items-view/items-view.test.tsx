import { act, screen } from "expo-router/testing-library";
import { save } from "@/app-frame/saving/save";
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

test("the last choice holds, also when it is made while the one before is being saved", async () => {
  await business.signIn("owner");
  await open("/items-view");
  business.faults.set({ delay: 1000 });
  await tap(/^As before/);
  await tap(/^Progress list/);
  await settle(2000);
  expect(business.calls("orgs:setItemsView")).toEqual([{ view: "list" }, { view: "tracker" }]);
  expect(screen.getByLabelText(/^Progress list.*Chosen$/)).toBeVisible();
});

test("a job's lines lose their progress when the list of before is chosen", async () => {
  await business.signIn("owner");
  await open("/jobs/job-1082?tab=items");
  expect(screen.getByLabelText("Mark Print on Latex done, all 4")).toBeVisible();
  await act(() => save("orgs:setItemsView", { view: "list" }));
  await settle();
  expect(screen.queryByLabelText("Mark Print on Latex done, all 4")).toBeNull();
});
