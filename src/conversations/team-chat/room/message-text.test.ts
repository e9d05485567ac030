import { readable, withMentions } from "./message-text";

test("marks are read as names, and as somebody or something where there is none", () => {
  const body = "<@mei> and <@gone>: <@e:job-1> before <@e:job-2>";
  const entities = [{ id: "job-1", label: "Shed sign" }];
  expect(readable(body, entities, [{ _id: "mei", name: "Mei" }])).toBe("@Mei and @someone: Shed sign before a record");
  expect(readable("<@mei>")).toBe("@someone");
});

test("picked names go out as marks, the longer one where one begins another", () => {
  const picks = { Ali: "ali", "Ali Baker": "baker" };
  expect(withMentions("@Ali Baker, @Ali and @Mei", picks)).toBe("<@baker>, <@ali> and @Mei");
});
