import type { ContactRecord } from "@/records/contacts";
import type { EntityAttributes, RelatedEntity } from "@/records/entities";
import { contactFacts } from "./contact-facts";
import { isOwnLink, linkedRecords } from "./linked-records";

const contact = (kind: ContactRecord["kind"], attributes: EntityAttributes = {}): ContactRecord => ({
  _id: "me",
  kind,
  name: "Me",
  attributes,
});
const factOf = (of: ContactRecord, label: string) => contactFacts(of).find((fact) => fact.label === label);

test("a person's role is changed where it stands; a company has a mobile only once it is there", () => {
  const roleField = (attributes: EntityAttributes) => factOf(contact("person", attributes), "Role")?.field;
  expect(roleField({ job_title: "Owner" })).toBe("attributes.job_title");
  expect(roleField({ job_title: "Owner", role: "Accounts" })).toBe("attributes.role");
  expect(roleField({ job_title: " " })).toBe("attributes.role");
  expect(factOf(contact("company"), "Mobile")).toBeUndefined();
  expect(factOf(contact("company", { mobile: 491570156 }), "Mobile")?.value).toBe("491570156");
  expect(factOf(contact("person"), "Mobile")).toBeDefined();
});

test("a job that is linked twice stands there once, where the person can be taken off it; one without a number comes last", () => {
  const entry = (direction: "in" | "out", id: string, number?: number): RelatedEntity => ({
    direction,
    edge: { _id: `${direction}-${id}`, kind: "belongs_to" },
    entity: { _id: id, kind: "project", name: id, number },
  });
  const related = [entry("in", "new"), entry("out", "old", 7), entry("in", "old", 7), entry("in", "latest", 9)];
  const { jobs } = linkedRecords({ entity: contact("person"), related });
  expect(jobs.map((job) => [job.entity._id, isOwnLink(job)])).toEqual([
    ["latest", false],
    ["old", true],
    ["new", false],
  ]);
});
