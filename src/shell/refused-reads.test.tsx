import { screen } from "expo-router/testing-library";
import type { CallPath, QueryPath } from "@/server-calls/all-calls";
import { alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

type Form = [address: string, words: Record<string, string>, taps: (string | RegExp)[]];

async function fillIn([address, words, taps]: Form) {
  await open(address);
  await settle(3000);
  for (const label of taps.slice(0, -1)) await tap(label);
  for (const [label, text] of Object.entries(words)) await type(label, text);
  return () => tap(taps.at(-1) ?? "");
}

const NEW_CONTACT: Form = ["/contacts/new?kind=person", { Name: "Anna Lee" }, ["Add"]];
const NEW_INSTALL_CONTACT: Form = [
  "/contacts/link?for=install&slot=1&jobId=job-1042",
  { Name: "Anna Lee" },
  ["Add someone new", "Make them the install contact"],
];
const DUPLICATE: Form = ["/products/product-fascia", {}, ["Duplicate"]];
const MATCHING_ARTWORK: Form = ["/jobs/job-1049?tab=items", {}, ["Put 2 matching on their lines"]];
const INVOICE: Form = ["/jobs/job-1043?tab=money", {}, ["Send from Zovri", /^Send to /, "Send"]];

test.each<[path: CallPath, refused: QueryPath, form: Form]>([
  ["entities:create", "entities:findExisting", NEW_CONTACT],
  ["entities:create", "entities:findExisting", NEW_INSTALL_CONTACT],
  ["products:save", "pricing:mayISee", DUPLICATE],
  ["artwork:useMatching", "artworkFiles:forProject", MATCHING_ARTWORK],
])("%s goes out at once though the server refuses %s", async (path, refused, form) => {
  await business.signIn("owner");
  business.faults.set({ fail: 403, paths: [refused] });
  await (await fillIn(form))();
  expect(business.calls(path)).toHaveLength(1);
  await settle(1000);
  expect(alertTitles().filter((title) => /save/.test(title))).toEqual([]);
});

test.each<[path: CallPath, refused: QueryPath, form: Form]>([
  ["artwork:useMatching", "artworkFiles:forProject", MATCHING_ARTWORK],
  ["invoices:sendEmail", "entities:getDetail", INVOICE],
])("%s, whose answer got lost, can be tried again though the server refuses %s", async (path, refused, form) => {
  await business.signIn("owner");
  const send = await fillIn(form);
  business.faults.set({ fail: "drop before saving", paths: [path] });
  await send();
  await settle(1000);
  business.faults.set({ fail: 403, paths: [refused] });
  user.answers = ["Send it again"];
  await send();
  expect(business.calls(path)).toHaveLength(2);
});

test("a namesake on file isn't taken for somebody new whose answer got lost, where the server refuses to look them up", async () => {
  await business.signIn("owner");
  const [address, , taps] = NEW_INSTALL_CONTACT;
  const send = await fillIn([address, { Name: "Minh Nguyen" }, taps]);
  business.faults.set({ fail: [403, "drop before saving"], paths: ["entities:findExisting", "entities:create"] });
  await send();
  await settle(1000);
  expect(business.calls("entities:create")).toHaveLength(1);
  expect(business.calls("entities:update")).toEqual([]);
});

test("saves on a job aren't held up by a part of its page that the server refuses", async () => {
  await business.signIn("owner");
  business.faults.set({ fail: 404, paths: ["scripts:buttons"] });
  await open("/jobs/job-1042");
  await settle(3000);
  for (const text of ["Ring Amira", "Pack the ladder"]) {
    await type("What needs doing", text);
    await tap("Add");
    expect(screen.getByLabelText("What needs doing").props.value).toBe("");
  }
});
