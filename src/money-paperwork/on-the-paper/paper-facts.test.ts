import type { Entity, RelatedEntity } from "@/records/entities";
import { whereItPrints, whoIsOnIt } from "./paper-facts";

test("a field says where it prints", () => {
  expect([["quote", "invoice"], ["quote"], ["invoice"], []].map((papers) => whereItPrints(papers as never[]))).toEqual([
    undefined,
    "Only on the quote",
    "Only on the invoice",
    "Not on your quote or invoice",
  ]);
  expect(whereItPrints(["quote"], "On the quote, above the lines")).toBe("On the quote, above the lines");
});

const company = (_id: string, address?: string): Entity => ({
  _id,
  kind: "company",
  name: _id,
  attributes: { address },
});
const person = (name: string, status?: string): Entity => ({ _id: name, kind: "person", name, status });
const link = (direction: "in" | "out", kind: "bill_to" | "belongs_to", entity: Entity): RelatedEntity => ({
  direction,
  edge: { _id: entity._id, kind },
  entity,
});

test("papers are addressed to the person and the company that the job names, or else the first ones", () => {
  const job = (contact_name?: string): Entity => ({
    _id: "job",
    kind: "project",
    name: "Shopfront",
    attributes: { contact_name },
  });
  const parent = company("cafe");
  const related = [
    link("out", "belongs_to", company("cafe", "1 Hill Street")),
    link("in", "belongs_to", person("Left", "archived")),
    link("in", "belongs_to", person("Ana Ruiz")),
    link("in", "belongs_to", person("Jack")),
  ];
  expect(whoIsOnIt({ entity: job(" jack "), parent, related })).toMatchObject({
    attention: { name: "Jack" },
    usualAddress: "1 Hill Street",
  });
  expect(whoIsOnIt({ entity: job("Somebody"), parent, related }).attention?.name).toBe("Ana Ruiz");
  const paidFor = [...related, link("out", "bill_to", company("council", "Town Hall"))];
  expect(whoIsOnIt({ entity: job(), parent, related: paidFor }).usualAddress).toBe("Town Hall");
  // A payer without an address leaves the customer's.
  expect(
    whoIsOnIt({ entity: job(), parent, related: [...related, link("out", "bill_to", company("x"))] }),
  ).toMatchObject({ payer: { name: "x" }, usualAddress: "1 Hill Street" });
});
