import type { CallPath } from "@/server-calls/all-calls";
import { sampleBusiness } from "@/testing/sample-business";
import { linkMode } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";

const business = sampleBusiness();
const JOB = { jobId: "job-1042", name: "Shopfront" };
const kirra = { _id: "company-kirra", name: "Kirra Solar" };
const minh = { _id: "person-minh", name: "Minh Nguyen" };
const contact = (slot: 1 | 2) => ({
  entityId: "job-1042",
  attributes: {
    [`install_contact_${slot}`]: "Minh Nguyen",
    [`install_contact_${slot}_id`]: "person-minh",
    [`install_contact_${slot}_mobile`]: null,
  },
  userEdit: true,
});
const link = (fromId: string, toId: string, kind: string) => ({ fromId, toId, kind, userEdit: true });

it.each<[LinkContactParams, string, string, typeof kirra, CallPath, object]>([
  [
    { for: "customer", ...JOB },
    "The customer",
    "Who Shopfront is for",
    kirra,
    "jobs:setCustomer",
    { entityId: "job-1042", customerId: "company-kirra" },
  ],
  [
    { for: "payer", jobId: "job-1042" },
    "Who pays",
    "The company paying for this job: the quote and invoices are made out to them",
    kirra,
    "jobs:setPayer",
    { entityId: "job-1042", payerId: "company-kirra" },
  ],
  [
    { for: "attention", ...JOB },
    "Addressed to",
    "Who the quote and invoice are addressed to. They go on the job's Who too.",
    minh,
    "jobs:setAttention",
    { entityId: "job-1042", personId: "person-minh" },
  ],
  [{ for: "install", slot: "1", ...JOB }, "Install contact", "Who meets the van", minh, "entities:update", contact(1)],
  [{ for: "install", slot: "2", ...JOB }, "Second contact", "Who meets the van", minh, "entities:update", contact(2)],
  [
    { for: "venue", venueId: "venue-ellery" },
    "Add a venue contact",
    "Someone to ask at the venue",
    minh,
    "entities:setVenueContact",
    { venueId: "venue-ellery", personId: "person-minh" },
  ],
  [
    { personId: "person-sione", ...JOB, name: "Sione" },
    "Add a company",
    "A company Sione works at",
    kirra,
    "entities:link",
    link("person-sione", "company-kirra", "works_at"),
  ],
  [
    JOB,
    "Add someone to the job",
    "Someone on Shopfront",
    minh,
    "entities:link",
    link(minh._id, JOB.jobId, "belongs_to"),
  ],
  [
    { companyId: "company-kirra" },
    "Add someone already here",
    "Someone who works at this company",
    minh,
    "entities:link",
    link("person-minh", "company-kirra", "works_at"),
  ],
])("opened with %j it asks for %s, and saves the pick there", async (params, title, label, picked, path, args) => {
  await business.signIn("office");
  const mode = linkMode(params);
  expect([mode.title, mode.label(params.name)]).toEqual([title, label]);
  // It has arrived, though no answer came back.
  business.faults.set({ fail: "drop after saving", paths: [path] });
  await mode.save(params, picked);
  expect(business.calls(path)).toEqual([args]);
});
