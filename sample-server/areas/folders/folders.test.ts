/*
 * Runs the folder calls in a row against one sample server, as the office, so each expectation
 * builds on the changes before it.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("folders keep what lies in them, whatever the capitals", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const shelf = "jobTemplates" as const;
  const folders = async () => {
    const answer = await read("folders:list", { shelf });
    return answer.folders?.map(({ name, count }) => `${name} ${count}`);
  };
  expect(await folders()).toEqual(["One day 0", "Regular customers 3", "Venues 2"]);

  await save("folders:rename", { shelf, from: "venues", to: "VENUES" });
  // Neither template was in a folder before, as the other counts stay the same: 2 + 2 = 4.
  await save("folders:move", { shelf, ids: ["template-shed", "template-vans"], folder: "venues" });
  expect(await folders()).toEqual(["One day 0", "Regular customers 3", "VENUES 4"]);
  await expect(save("folders:add", { shelf, name: " one day" })).rejects.toThrow("There is a folder called one day");

  await save("folders:remove", { shelf, name: "VENUES" });
  expect(await folders()).toEqual(["One day 0", "Regular customers 3"]);
  // Removing a folder leaves its templates in place.
  expect(await read("jobs:templates")).toHaveLength(10);
});
