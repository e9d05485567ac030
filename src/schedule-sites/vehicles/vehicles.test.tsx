import { act, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { lastInstallParts } from "@/job-page/last-picked";
import { alerts, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { vehicles } from "../../../sample-server/areas/venue-site/vehicles";

const business = sampleBusiness();

const named = (name: string) => business.server.store.list(vehicles, { name });

test("the office adds a vehicle, once, with its drivers and only the sizes that are numbers", async () => {
  await business.signIn("office");
  await open("/vans");
  await tap("Add a vehicle");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", 'Give it a name, like "Hiace" or "the big truck".']]);
  await type("Name", " Hiace ");
  await type("Outside height (mm)", "2,850");
  await type("Gross weight (kg)", "2.5.0");
  await tap("Tail lift: Yes", 2);
  for (const name of ["Mei Tanaka", "Dan Kowalski-Featherstonehaugh", /^Mei Tanaka, Drives it/]) {
    await tap(/^Drivers: /);
    await tap(name);
  }
  business.faults.set({ fail: "drop after saving", paths: ["venueSite:saveVehicle"] });
  await tap("Save", 2);
  await settle(10_000);
  expect(named("Hiace")).toEqual([
    expect.objectContaining({ vehicle_type: "van", height_mm: 2850, drivers: ["installer"] }),
  ]);
  expect(named("Hiace")[0]).toMatchObject({ gross_kg: undefined, tail_lift: undefined });
  expect(screen.getByLabelText(/^Hiace, Van\s2.85 m high\sDriven by Dan/)).toBeVisible();
  expect(alerts()).toHaveLength(1);
});

test("a change leaves what others have changed, and shows on the job; one off the list is still named there", async () => {
  await business.signIn("office");
  await open("/vans/edit?id=vehicle-truck");
  const theirs = { length_mm: 8000, notes: "New tyres", drivers: ["tevita", "ali"] };
  business.colleague(({ patch }) => patch(vehicles, "vehicle-truck", theirs));
  await type("Outside height (mm)", "3900");
  await tap("Save");
  expect(business.server.store.find(vehicles, "vehicle-truck")).toMatchObject({ ...theirs, height_mm: 3900 });

  await open("/vans/edit?id=vehicle-truck");
  user.answers = ["Remove"];
  await tap("Remove this van");
  lastInstallParts.set("job-1043", "site");
  await open("/jobs/job-1043?tab=install");
  expect(screen.getByLabelText(/^Vehicle: Tail-lift truck with the roof racks, Clears the dock/)).toBeVisible();
});

test("what is being typed stays when somebody takes the vehicle off the list", async () => {
  await business.signIn("office");
  await open("/vans/edit?id=vehicle-truck");
  await type("Notes", "Mind the racks");
  business.colleague(({ patch }) => patch(vehicles, "vehicle-truck", { isGone: true }));
  await act(refreshReads);
  expect(screen.getByLabelText("Notes").props.value).toBe("Mind the racks");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", "That isn't here any more."]]);
});

test("the crew reads the list and changes nothing", async () => {
  await business.signIn("installer");
  const app = await open("/vans");
  await tap(/^White van/);
  expect(app.getPathname()).toBe("/vans");
  expect(screen.queryByLabelText("Add a vehicle")).toBeNull();
  await open("/vans/edit?id=nix");
  expect(screen.getByText("That vehicle isn't on the list any more")).toBeVisible();
});
