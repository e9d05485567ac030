import type { ContactRow } from "@/records/contacts";
import { aboutCompany, aboutPersonRow } from "./contact-row-words";

const row = (members: Partial<ContactRow>): ContactRow => ({
  _id: "c",
  name: "Vale",
  tags: [],
  jobCount: 0,
  attributes: {},
  ...members,
});

test.each([
  [{ tags: ["supplier", "customer"], jobCount: 1 }, "Customer · Supplier · 1 job"],
  [{ jobCount: 3, attributes: { address: "1 Vale Road, Eden , australia " } }, "3 jobs\n1 Vale Road, Eden"],
  [{ attributes: { address: "Australia Street" } }, "Australia Street"],
  [{ attributes: { address: "Adelaide, South Australia" } }, "Adelaide, South Australia"],
  [{ attributes: { address: "Perth, Western Australia, Australia" } }, "Perth, Western Australia"],
  [{ attributes: { address: "2 Terrace South, Australia" } }, "2 Terrace South"],
])("the company %j reads %j", (members, words) => {
  expect(aboutCompany(row(members))).toBe(words);
});

test("a person is told by their company, and by their number before their mail", () => {
  expect(aboutPersonRow(row({ company: { name: "Vale" }, email: "n@vale.example" }))).toBe("Vale · n@vale.example");
  expect(aboutPersonRow(row({ attributes: { mobile: "0491 570" }, email: "n@vale.example" }))).toBe("0491\u00a0570");
});
