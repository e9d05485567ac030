import type { Instant } from "@/records/time";

/** The name under which the phone keeps a photo for Home: a new one each time, so that no old picture shows. */
export function photoName(address: string, now: Instant): string {
  const [, ending = "jpg"] = /\.(jpe?g|png|heic|webp)$/i.exec(address) ?? [];
  return `home-background-${now}.${ending}`;
}
