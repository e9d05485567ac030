import type { EntityHit } from "@/records/contacts";
import { aboutHit, contactRows } from "./contact-rows";

const hit = (name: string, matchedBy?: string): EntityHit => ({ _id: name.toLowerCase(), name, matchedBy });
const names = (hits: EntityHit[]) => hits.map(({ name }) => name);

it("everybody is offered once, the customer's people first, and nobody who is there already", () => {
  const people = [hit("Amira"), hit("Jack"), hit("Jamila")];
  const found = [hit("Jack"), hit("Jan"), hit("Fred", "close"), hit("Kim", "meaning"), hit("Ann"), hit("Jo")];
  const rows = contactRows({ exclude: "jamila,ann", personId: "jo" }, "J", people, found);
  expect([names(rows.atCustomer), names(rows.hits), names(rows.near)]).toEqual([["Jack"], ["Jan"], ["Fred", "Kim"]]);
});

it.each<[Partial<EntityHit>, "company" | "person", string | undefined]>([
  [{ detail: "Asked for by name", role: "Owner" }, "person", "Asked for by name"],
  [{ domain: "cafe.example", phone: "1" }, "company", "cafe.example"],
  [{ role: "Owner", company: "Cafe", mobile: "04", email: "a@b.c" }, "person", "Owner · 04"],
  [{ company: "Cafe", email: "a@b.c", phone: "02" }, "person", "Cafe · a@b.c"],
  [{ phone: "02" }, "person", "02"],
])("under the name of %j stands what tells them apart", (members, picks, words) => {
  expect(aboutHit({ _id: "a", name: "A", ...members }, picks)).toBe(words);
});
