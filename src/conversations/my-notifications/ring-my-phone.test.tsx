import { act, fireEvent, screen } from "expo-router/testing-library";
import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey } from "@/app-frame/reading/use-rpc";
import "@/testing/phone/calls-module";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { phones } from "../../../sample-server/areas/calls/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const ringingPhones = () => business.server.store.list(phones, { rings: true });
const isOn = (name: RegExp) => screen.queryByRole("switch", { name, checked: true }) !== null;

beforeEach(() => business.signIn("office"));

test("a phone rings once its user has agreed, for what they choose, and no more when the server can't be told", async () => {
  await open("/my-notifications");
  await tap(/^Ring this phone/);
  expect([isOn(/^Ring this phone/), ringingPhones()]).toEqual([false, []]);

  user.answers = ["Turn on"];
  await tap(/^Ring this phone/);
  expect(isOn(/^Ring this phone/)).toBe(true);
  expect(ringingPhones()).toHaveLength(1);

  // A switch waits for the server, and the others with it.
  business.faults.set({ delay: 1_000, paths: ["calls:saveMine"] });
  fireEvent.press(screen.getByLabelText(/^Installs/));
  await settle(100);
  fireEvent.press(screen.getByLabelText(/^Customers/));
  expect(isOn(/^Installs/)).toBe(true);
  await settle(1_000);
  expect([isOn(/^Installs/), business.calls("calls:saveMine").at(-1)]).toEqual([false, { kinds: ["late"] }]);

  business.faults.set({ fail: 503, paths: ["calls:saveMine"] });
  await tap(/^Ring this phone/);
  expect(alertTitles().at(-1)).toBe("That didn't save");
  expect(ringingPhones()).toEqual([]);
});

test("a kind that was switched on another device stays as it was set there", async () => {
  await open("/my-notifications");
  user.answers = ["Turn on"];
  await tap(/^Ring this phone/);
  const elsewhere = askAs("office", business.server);
  await elsewhere.save("calls:saveMine", { kinds: ["late"] });
  await tap(/^Customers/);
  const { kinds } = await elsewhere.read("calls:mine");
  expect(kinds).toEqual(["late", "customer"]);
});

test("without signal the phone says so, not that notifications are forbidden", async () => {
  await open("/my-notifications");
  business.faults.set({ fail: "drop before saving" });
  user.answers = ["Turn on"];
  await tap(/^Ring this phone/);
  expect(alertTitles().at(-1)).toBe("This phone can't ring yet");
});

test("settings without quiet hours don't break the screen", async () => {
  await open("/my-notifications");
  user.answers = ["Turn on"];
  await tap(/^Ring this phone/);
  await act(async () => {
    queryCache.setQueryData(readKey("calls:mine"), (settings) => settings && { ...settings, quiet: undefined });
  });
  await settle();
  expect(screen.getByLabelText("Not at night")).toBeVisible();
});
