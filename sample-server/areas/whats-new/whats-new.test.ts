/*
 * Checks that news tied to a page is told "For me" only to a role that may open it, and "For
 * everyone" to both.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

test.each<[StaffKey, boolean]>([
  ["installer", false],
  ["printer", true],
])("under “For me”, what is new on the print queue is told to the %s: %s", async (as, isTold) => {
  const { read } = askAs(as, createSampleServer());
  // These words stand in one item only, so the whole answer can be searched as text.
  const told = async (showing: string) =>
    JSON.stringify(await read("whatsNew:list", { showing })).includes("one thumb");
  expect([await told("me"), await told("everyone")]).toEqual([isTold, true]);
});
