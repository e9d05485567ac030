import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test.each(["person-ruth", "company-riverside"])("%s has the e-mails that were filed nowhere, too", async (entityId) => {
  const { read } = askAs("office", createSampleServer());
  const { threads = [] } = (await read("entities:getDetail", { entityId })) ?? {};
  expect(threads.map(({ subject }) => subject)).toEqual(expect.arrayContaining(["Bins", "Wharf signs: everything"]));
});
