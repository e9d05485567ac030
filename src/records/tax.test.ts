/*
 * Checks the GST rule from raw settings to the rate and the owner's sentence, and the country list
 * that the rule relies on. Settings may be of any shape, so several cases pass values that aren't
 * proper records.
 */
import { COUNTRIES, cleanCountry, countryName } from "./countries";
import { businessTax, chargesGst, gstRateFor, gstSays, paperAddsGst } from "./tax";

// A bare string isn't a record, so "AU" on its own counts as nothing said. An unknown country
// falls back to Australia with countrySaid false, and being registered elsewhere doesn't bring in
// GST.
test.each<[string, unknown, string, boolean, boolean, number]>([
  ["nothing said", undefined, "AU", false, true, 0.1],
  ["no record", "AU", "AU", false, true, 0.1],
  ["not registered", { country: "AU", gstRegistered: false }, "AU", true, false, 0],
  ["a code in small letters", { country: "nz" }, "NZ", true, false, 0],
  ["a name with blanks around it", { country: "  new zealand " }, "NZ", true, false, 0],
  ["registered elsewhere", { country: "GB", gstRegistered: true }, "GB", true, false, 0],
  ["an unknown country", { country: "Atlantis" }, "AU", false, true, 0.1],
])("GST for a business with %s", (_case, settings, country, countrySaid, charges, rate) => {
  expect(businessTax(settings)).toMatchObject({
    country,
    countrySaid,
    chargesGst: charges,
    gstRegistered: charges,
    rate,
  });
  // Both shortcuts must agree with the full result.
  expect([chargesGst(settings), gstRateFor(settings)]).toEqual([charges, rate]);
});

test("a paper adds GST unless it says that it doesn't", () => {
  expect([undefined, {}, { addsGst: false }].map(paperAddsGst)).toEqual([true, true, false]);
});

test("the owner is told what the settings mean", () => {
  expect(gstSays(businessTax({ country: "GB" }))).toMatch(/only for businesses in Australia/);
  expect(gstSays(businessTax({}))).toMatch(/add 10% GST/);
  expect(gstSays(businessTax({ gstRegistered: false }))).toMatch(/aren't called tax invoices/);
});

test("every country is there once, by name", () => {
  expect(COUNTRIES).toHaveLength(199);
  expect(new Set(COUNTRIES.map(({ code }) => code)).size).toBe(199);
  // The first two countries stand outside the alphabetical order, so only the rest are compared
  // with a sorted copy.
  const others = COUNTRIES.slice(2).map(({ name }) => name);
  expect(others).toEqual([...others].sort((one, other) => one.localeCompare(other, "en-AU")));
  expect([countryName("CI"), countryName("XX")]).toEqual(["Côte d'Ivoire", "XX"]);
  expect(cleanCountry("Atlantis")).toBeUndefined();
});
