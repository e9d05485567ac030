import type { IconName } from "@/platform/icon-name";
import type { PortalDoor, PortalLink } from "@/records/portal";

interface PortalAccess {
  icon: IconName;
  words: string;
  /** Whether the customer needs a password. */
  password: boolean;
}

const TELL_THEM = "Tell them the password by phone or text, not with the link.";

/** Who has to sign in, without a password and with one. */
const WORDS: Record<PortalDoor["signIn"], [string, string]> = {
  invited: [
    "Only people you've invited can open it, signed in with their email.",
    "Only people you've invited can open it, signed in with their email. They need the password too.",
  ],
  anyone: [
    "Anyone with the link can open it once they sign in with their email.",
    `Anyone with the link and the password can open it once they sign in with their email. ${TELL_THEM}`,
  ],
  none: ["Anyone with the link can open it.", `It needs the password too. ${TELL_THEM}`],
};

/** Who can open the customer's page. */
export function accessOf({ access, door }: Pick<PortalLink, "access" | "door">): PortalAccess {
  const { needsPassword: password, signIn: asked } = door ?? olderDoor(access);
  // A newer server may know other ways to sign in.
  const signIn = Object.hasOwn(WORDS, asked) ? asked : "none";
  const [open, withPassword] = WORDS[signIn];
  const icon = signIn !== "none" ? "lock-closed-outline" : password ? "key-outline" : "globe-outline";
  return { icon, words: password ? withPassword : open, password };
}

const olderDoor = (access?: string): PortalDoor => ({
  needsPassword: access === "password",
  signIn: access === "private" ? "invited" : "none",
});
