import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("colleagues hear of what concerns them, and nobody of what they did themselves", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const heard = async ({ read }: typeof office) => (await read("notifications:feed", { limit: 2 })).items;

  const body = "<@printer> and <@office>, start with <@e:job-1044>";
  const before = (await printer.read("feed:counts")).chatUnread ?? 0;
  await office.save("comments:teamPost", { jobId: "job-1044", body, clientId: "one" });
  expect(await heard(printer)).toMatchObject([
    {
      who: "Tom Whitfield",
      summary: "@Mei Tanaka and @Tom Whitfield, start with Patrol flags and beach signs",
      type: "mention",
      href: "/app/projects/job-1044/chat",
    },
  ]);
  expect((await printer.read("feed:counts")).chatUnread).toBe(before + 1);

  await printer.save("usage:changeStock", { stepId: "step-1044-1-3", reason: "None left", materials: [] });
  expect((await heard(office))[0]).toMatchObject({
    who: "Mei Tanaka",
    summary: "changed the stock of Banner: None left",
  });

  const event = { title: "Stocktake", allDay: true, startAt: Date.now(), endAt: Date.now() + 1, people: ["printer"] };
  const plain = { location: null, description: null, visibility: "team", entityId: null, install: false, rrule: null };
  await office.save("calendar:create", { ...event, ...plain });
  expect((await heard(printer))[0]).toMatchObject({ who: "Tom Whitfield", summary: "put you on “Stocktake”" });

  const people = [{ userId: "printer", part: "any" }];
  await office.save("jobPeople:set", { jobId: "job-1050", people });
  expect((await heard(printer))[0]).toMatchObject({ summary: "put you on this job", jobName: "Shed sign" });
});
