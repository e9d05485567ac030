import { readdirSync } from "node:fs";
import { takeOpenedFromOutside } from "./opened-from-outside";
import { addressOfLink, JOB_SCREENS } from "./outside-links";

test.each([
  ["zovri://app/feed", "/feed"],
  ["zovri://feed", "/feed"],
  ["/feed/", "/feed"],
  ["zovri://app/assistant?focus=1&q=hello", "/assistant?focus=1"],
  ["zovri://app/assistant?focus=true&unfocus=1", "/assistant"],
  ["zovri://app/installs?nearest=1#top", "/installs?nearest=1"],
  ["zovri://inbox/t_1?reply=1", "/inbox/t_1"],
  ["zovri://app/requests/r-1", "/requests/r-1"],
  ["zovri://app/jobs/j1?tab=money&x=%zz#top", "/jobs/j1?tab=money&x=%zz"],
  ["zovri://app/jobs/new", "/"],
  ["zovri://app/jobs/change-lines?text=Free", "/"],
  ["zovri://app/jobs/j1/money", "/"],
  ["zovri://app/xero-settings", "/"],
  ["zovri://app/jobs/../plan", "/"],
  ["zovri://[", "/"],
])("%s opens %s", (path, address) => {
  expect(addressOfLink({ path, initial: false })).toBe(address);
  expect(takeOpenedFromOutside()).toBeUndefined();

  expect(addressOfLink({ path, initial: true })).toBe("/");
  expect(takeOpenedFromOutside()).toBe(address === "/" ? undefined : address);
  expect(takeOpenedFromOutside()).toBeUndefined();
});

test.each([
  ["zovri://oauth?code=a%2Bb%26c%25&state=s", "/oauth?code=a%2Bb%26c%25&state=s"],
  ["zovri://app/jobs/line?id=l1", "/jobs/line?id=l1"],
  ["zovri://guides/proofs", "/guides/proofs"],
  ["zovri://app/guides", "/guides"],
  ["zovri://app/", "/"],
])("%s opens %s at once, also when it starts the app", (path, address) => {
  expect(addressOfLink({ path, initial: true })).toBe(address);
  expect(addressOfLink({ path, initial: false })).toBe(address);
  expect(takeOpenedFromOutside()).toBeUndefined();
});

test("every screen under jobs/ is known as no job's id", () => {
  const files = readdirSync("src/routes/jobs").map((file) => file.replace(".tsx", ""));
  expect([...JOB_SCREENS].sort()).toEqual(files.filter((name) => name !== "[id]").sort());
});
