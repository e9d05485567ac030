/*
 * Covers how open attributes are read as text or number, how their keys become labels, and how
 * names and addresses are found among them.
 */
import { labelFor, num, str } from "./attributes";
import { nameFieldKind } from "./name-fields";
import { installAddressOf, jobSiteOf, ownSiteOf } from "./places";

// Blank text is no text, yet it reads as 0, because `Number("")` is 0. `true` gives no number,
// since only texts are converted.
it.each([
  [" 12.5 ", " 12.5 ", 12.5],
  [0, "0", 0],
  ["", undefined, 0],
  ["  ", undefined, 0],
  ["12 m", "12 m", undefined],
  [true, undefined, undefined],
  [{}, undefined, undefined],
  [undefined, undefined, undefined],
])("reads the attribute %p", (value, text, number) => {
  expect(str(value)).toBe(text);
  expect(num(value)).toBe(number);
});

it.each([
  ["sided", "Sides"],
  ["install_contact_1", "Install contact 1"],
  ["_PO_number", "PO number"],
])("labels %s", (key, label) => expect(labelFor(key)).toBe(label));

// "constructor" is a name that plain objects inherit, so it must not pass for a known field.
it.each([
  ["billing_company", "company"],
  ["delivery_company", "company"],
  ["install_contact_2", "person"],
  ["install_contact_3", undefined],
  ["company", undefined],
  ["constructor", undefined],
])("%s holds the name of a %s", (key, kind) => expect(nameFieldKind(key)).toBe(kind));

it("finds where a job is and where its crew goes", () => {
  const venue = " 1 Venue St ";
  // The number and the blank are passed over, which leaves the venue.
  expect(ownSiteOf({ site_address: 12, site: " ", venue: "Hall" })).toBe("Hall");
  expect(jobSiteOf({ install_address: "9 Gate Rd" }, venue)).toBe("1 Venue St");
  expect(jobSiteOf(undefined, " ")).toBeUndefined();
  // The install address comes before the site, and the venue given separately is the last resort.
  expect(installAddressOf({ install_address: "9 Gate Rd", site: "5 Long Rd" }, venue)).toBe("9 Gate Rd");
  expect(installAddressOf({ install_address: " ", site: " 5 Long Rd " }, venue)).toBe("5 Long Rd");
  expect(installAddressOf({}, venue)).toBe("1 Venue St");
});
