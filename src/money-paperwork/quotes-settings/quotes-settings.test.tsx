import { fireEvent, screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { layouts } from "../../../sample-server/areas/paper/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();

test("a switch shows what the server has, and rests with its neighbours until then", async () => {
  await business.signIn("owner");
  await open("/quotes-settings");
  const visa = () => screen.getByLabelText(/^We take Visa/);
  const mastercard = () => screen.getByLabelText(/^We take Mastercard/);
  business.faults.set({ delay: 1000 });
  fireEvent.press(visa());
  await settle(50);
  expect(visa()).toBeChecked();
  fireEvent.press(mastercard());
  await settle(1000);
  business.faults.set();
  expect(visa()).not.toBeChecked();
  expect(mastercard()).toBeChecked();
  expect(business.calls("documents:setCards")).toHaveLength(1);
});

test("a card that somebody else has named meanwhile stays named", async () => {
  await business.signIn("owner");
  await open("/quotes-settings");
  const colleague = askAs("owner", business.server);
  await colleague.save("documents:setCards", { brands: ["mastercard"] });
  await tap(/^We take AMEX/);
  expect((await colleague.read("documents:cards")).brands).toEqual(["mastercard", "amex"]);
});

test("quotes get numbers of their own, and the next one is chosen", async () => {
  await business.signIn("owner");
  await open("/quotes-settings");
  await tap(/^Quotes, One number for everything/);
  await tap(/^Quotes have their own/);
  await tap(/^Next quote number, The next quote will be Q1\./);
  await type("The number the next quote gets", "1042");
  await tap("Save");
  // That one is taken, and so are some after it.
  expect(screen.getByText(/^The next quote will be Q10[45]\d\.$/)).not.toHaveTextContent(/Q1042/);
});

test("a layout is started once, changed in words, and kept when the answer gets lost", async () => {
  await business.signIn("owner");
  const app = await open("/quotes-settings");
  business.faults.set({ fail: "drop after saving", paths: ["paper:save"] });
  await tap(/^New layout/);
  await tap(/^Stickers/);
  await settle(3000);
  expect(app.getPathname()).toBe("/paper-layout");
  const started = business.server.store.list(layouts, { name: "Stickers" });
  expect(started).toHaveLength(1);

  for (const words of ["Add the customer", "Add the address"]) {
    await type("What should change", words);
    await tap("Change it");
  }
  await tap("Keep it");
  await settle(3000);
  expect(alertTitles()).toEqual([]);
  const kept = business.server.store.find(layouts, started[0]?._id ?? "");
  expect(kept?.html).toMatch(/\{\{customer\}\}.*\n.*\{\{address\}\}/);
  expect(kept?.versions).toHaveLength(1);

  business.faults.set();
  user.answers = ["Put back"];
  await tap(/^Put back the last version/);
  expect(business.server.store.find(layouts, started[0]?._id ?? "")?.html).toBe(started[0]?.html);
});
