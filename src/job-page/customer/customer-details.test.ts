import type { EdgeKind, Entity, RelatedEntity } from "@/records/entities";
import { endClientOf, reachesOf } from "./customer-details";

const company = (more: Partial<Entity>): Entity => ({ _id: "cafe", kind: "company", name: "Cafe", ...more });
const out = (entity: Entity, kind: EdgeKind = "belongs_to"): RelatedEntity => ({
  direction: "out",
  edge: { _id: "edge", kind },
  entity,
});

it.each<[string, Partial<Entity>, string[]]>([
  ["nothing on file", {}, []],
  ["a phone of their own and another among the attributes", { phone: "1", attributes: { phone: 2 } }, ["tel:1"]],
  ["a phone among the attributes", { phone: " ", attributes: { phone: 2 } }, ["tel:2"]],
  ["a phone with words", { phone: "Jo: +61 (2) 5550-1201" }, ["tel:+61255501201"]],
  [
    "an e-mail address that would add a recipient",
    { email: "jo@cafe.example?bcc=eve@evil.example" },
    ["mailto:jo@cafe.example%3Fbcc=eve@evil.example"],
  ],
  [
    "an address in two lines",
    { attributes: { address: "1 Road\nTown" } },
    [expect.stringContaining("/maps/dir/?api=1&destination=1%20Road%2C%20Town")],
  ],
])("a customer is reached with %s", (_, record, links) => {
  const reaches = reachesOf(company({}), [out(company({ _id: "other", phone: "9" })), out(company(record))]);
  expect(reaches.map(({ link, value }) => link(value))).toEqual(links);
});

it("the client of an agency is the company that the job is linked to as that", () => {
  const client = company({ _id: "client" });
  expect(endClientOf([out(company({})), out(client, "end_client")])).toBe(client);
  expect(endClientOf([out(client, "bill_to"), { ...out(client, "end_client"), direction: "in" }])).toBeUndefined();
});
