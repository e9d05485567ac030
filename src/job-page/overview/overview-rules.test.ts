/*
 * Checks the small rules that decide what the overview says: the words for a job's reference,
 * where a suggestion stands, how a person is described and reached, and who counts as being on a
 * job. They are plain functions, so records made by hand are enough and nothing is rendered.
 */
import type { Entity } from "@/records/entities";
import type { FieldSuggestion } from "@/records/job-suggestions";
import type { JobRecord } from "@/records/jobs";
import { aboutPerson, reachOf } from "@/screen-kit/people/person-words";
import { detailDates, looseSuggestions, referenceWords } from "./detail-rows";
import { peopleOnJob } from "./person-on-job";

/**
 * Without an argument the attribute is there but undefined, like a reference nobody has filled in.
 */
const job = (job_reference?: string): JobRecord => ({
  _id: "job",
  kind: "project",
  name: "Shed sign",
  attributes: { job_reference },
});

test.each([
  [job("Shed 2"), true, "Shed 2"],
  [job(), true, undefined],
  [job("Shed 2"), false, "Shed 2 – Shed sign"],
  [job(), false, "Shed sign"],
])("the reference of %j, with office dates %j, is %j", (record, officeDates, words) => {
  expect(referenceWords(record, officeDates)).toBe(words);
});

test("a suggestion stands under its date, else among the details, and not at all where When has the date", () => {
  // The first of these belongs to the section "When" and the second doesn't, so only the second is
  // left among the details.
  const dates = [
    { key: "install_date", label: "Install" },
    { key: "site_visit_date", label: "Site visit" },
  ];
  const suggest = (field: string, label?: string): [string, FieldSuggestion] => [
    field,
    { id: field, field, label, value: "2025-03-06" },
  ];
  // Two of the four have a date in the list above and aren't loose. Of the other two,
  // "customer_po" has no label and gets one made from its key, while "event_date" keeps the label
  // it came with.
  const suggestions = new Map([
    suggest("install_date"),
    suggest("site_visit_date"),
    suggest("customer_po"),
    suggest("event_date", "Opening night"),
  ]);
  expect(detailDates(dates).map(({ key }) => key)).toEqual(["site_visit_date"]);
  expect(looseSuggestions(suggestions, dates).map(({ label }) => label)).toEqual(["Customer po", "Opening night"]);
});

const person = (members: Partial<Entity>): Entity => ({ _id: "p", kind: "person", name: "Goran", ...members });

// The order of preference shows in the rows: phone before mobile, mobile before email, and a blank
// role gives way to the job title. The phone number's space becomes a no-break one. With only a
// role there is no way to reach the person.
test.each([
  [
    person({ phone: "02 5550", email: "g@example.com", attributes: { mobile: "0491", role: "Site manager" } }),
    "Site manager · 02\u00a05550",
    "call",
  ],
  [person({ email: "g@example.com", attributes: { mobile: "0491" } }), "0491", "call"],
  [
    person({ email: "g@example.com", attributes: { role: " ", job_title: "Accounts" } }),
    "Accounts · g@example.com",
    "email",
  ],
  [person({ attributes: { role: "Owner" } }), "Owner", undefined],
])("%j reads %j and is reached by %j", (who, words, kind) => {
  expect(aboutPerson(who)).toBe(words);
  expect(reachOf(who)?.kind).toBe(kind);
});

test("the people on a job are those linked to it, not what it is linked to", () => {
  const entry = (direction: "in" | "out", entity: Entity) => ({
    direction,
    entity,
    edge: { _id: entity._id, kind: "belongs_to" as const },
  });
  const company: Entity = { _id: "c", kind: "company", name: "Metro" };
  // Each of the two that drop out fails one condition alone: the payer is a person but linked
  // outward, the company is linked inward but no person.
  const related = [entry("in", person({})), entry("out", person({ _id: "payer" })), entry("in", company)];
  expect(peopleOnJob(related).map(({ entity }) => entity._id)).toEqual(["p"]);
});
