import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("archived contacts stand on a list of their own", async () => {
  const { read } = askAs("office", createSampleServer());
  const people = async (includeArchived?: true) =>
    (await read("entities:table", { kind: "person", includeArchived, limit: 200 })).rows.map(({ name }) => name);
  expect(await people()).not.toContain("Walter Finch");
  expect(await people(true)).toEqual(["Walter Finch"]);
});
