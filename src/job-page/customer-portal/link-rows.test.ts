import type { PortalDoor, PortalLink } from "@/records/portal";
import { linkRows } from "./link-rows";
import { accessOf } from "./portal-door";

const TELL_THEM = "Tell them the password by phone or text, not with the link.";
const door = (signIn: string, needsPassword = false) => ({ door: { signIn, needsPassword } as PortalDoor });

it.each<[Partial<PortalLink>, string, string]>([
  [door("invited"), "lock-closed", "Only people you've invited can open it, signed in with their email."],
  [
    door("invited", true),
    "lock-closed",
    "Only people you've invited can open it, signed in with their email. They need the password too.",
  ],
  [door("anyone"), "lock-closed", "Anyone with the link can open it once they sign in with their email."],
  [
    door("anyone", true),
    "lock-closed",
    `Anyone with the link and the password can open it once they sign in with their email. ${TELL_THEM}`,
  ],
  [door("none", true), "key", `It needs the password too. ${TELL_THEM}`],
  [door("none"), "globe", "Anyone with the link can open it."],
  [door("by fax"), "globe", "Anyone with the link can open it."],
  [{ access: "password" }, "key", `It needs the password too. ${TELL_THEM}`],
  [{ access: "private" }, "lock-closed", "Only people you've invited can open it, signed in with their email."],
  [{ access: "open" }, "globe", "Anyone with the link can open it."],
  [{ access: "password", ...door("none") }, "globe", "Anyone with the link can open it."],
])("the door %j is said with its icon", (link, icon, words) => {
  const password = link.door ? link.door.needsPassword : link.access === "password";
  expect(accessOf(link)).toEqual({ icon: `${icon}-outline`, words, password });
});

it("a link tells when it was opened last, and what there is to do", () => {
  const titles = (...asked: Parameters<typeof linkRows>) => linkRows(...asked).map(({ title }) => title);
  const now = new Date(2026, 2, 5, 12).getTime();
  const yesterday = new Date(2026, 2, 4, 9).getTime();
  const summary = "They can approve 2 proofs.";
  expect(titles(null, { summary }, now)).toEqual(["Not shared yet"]);
  expect(titles({ token: "a" }, undefined, now)).toEqual(["Not opened yet"]);
  expect(titles({ token: "a", lastSeenAt: yesterday }, { summary }, now)).toEqual([
    "Last opened yesterday",
    "What they can do",
  ]);
  expect(titles({ token: "a" }, { summary, headsUp: "No proof yet." }, now)).toEqual([
    "Not opened yet",
    "Nothing for them to do yet",
  ]);
});
