import type { SharingStatus } from "@/records/location";
import { sharingLine, sharingState, sharingTitle } from "./sharing-words";

const status = (members: Partial<SharingStatus>) =>
  ({ sharing: true, orgName: "", hoursText: "", keepDays: 30, kept: { count: 0 }, ...members }) as SharingStatus;

test.each([
  [{ deviceId: "a" }, "a", "You're sharing your location"],
  [{}, "a", "You're sharing your location"],
  [{ deviceId: "b", device: "Dan's phone" }, "a", "Sharing from Dan's phone"],
  [{}, null, "Sharing from another phone"],
  [{ sharing: false }, "a", "You're not sharing your location"],
])("with %j, a phone that shares as %s says %s", (members, thisPhone, title) => {
  const mine = status(members);
  expect(sharingTitle(sharingState(mine, thisPhone), mine)).toBe(title);
});

test.each([
  [{ sharing: false }, /^Let your team see where you are/],
  [{ always: true, orgName: "Harbour Lane" }, /^Harbour Lane can see where you are, all the time/],
  [{ inHoursNow: true }, /^Your team can see where you are until work finishes/],
  [{}, /^It's outside work hours/],
])("with %j, the line begins like %s", (members, line) => {
  expect(sharingLine(status(members))).toMatch(line);
});
