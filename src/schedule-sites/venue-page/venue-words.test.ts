import type { VenueContact } from "@/records/venues";
import { aboutContact, contactTitle, takeOffQuestion } from "./venue-contact-words";
import { placeFacts, reachFacts } from "./venue-facts";

test.each<[VenueContact, string, string, string]>([
  [
    { id: "1", name: "Lin", phone: "0491 570 006", email: "lin@x.example" },
    "Lin",
    "Tap to say what they look after · 0491 570 006",
    "Lin",
  ],
  [{ name: "Lin" }, "Lin", "", "Lin"],
  [{ id: "1", role: "Loading dock", email: "dock@x.example" }, "Loading dock", "dock@x.example", "Loading dock"],
  [{ id: "1" }, "Contact", "", "this contact"],
])("%j is %s", (contact, title, about, who) => {
  expect([contactTitle(contact), aboutContact(contact).replaceAll("\u00a0", " ")]).toEqual([title, about]);
  expect(takeOffQuestion(contact, "The Ellery")[1]).toBe(`${who} won't be listed for The Ellery any more.`);
});

test("what is known of a venue is used by its links", () => {
  const facts = [
    ...placeFacts({ name: "The Ellery", address: "88 Macquarie Street\nSydney", lat: -33.8 }),
    ...reachFacts({ name: "The Ellery", phone: "(02) 5550 1203", website: "ellery.example" }),
  ];
  const links = facts.map(({ label, open, value }) => [label, value && open?.link(value)]);
  expect(Object.fromEntries(links)).toMatchObject({
    Address: expect.stringMatching(/\/maps\/search\/.*query=88%20Macquarie%20Street%2C%20Sydney$/),
    Phone: "tel:0255501203",
    Website: "https://ellery.example",
  });
});
