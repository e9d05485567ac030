import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { filedFiles } from "../files/tables";

test("the photo that came with a request is among the files of its job", async () => {
  const server = createSampleServer();
  const { save } = askAs("office", server);
  const { entityId } = await save("jobCandidates:convert", { candidateId: "request-terrace", name: "Terrace" });
  expect(server.store.list(filedFiles, { filedOn: entityId }).map(({ name }) => name)).toContain("The terrace.jpg");
});
