import { newPartId, type VenueSite } from "@/records/venue-site";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { SitePart } from "./open-site-edit";
import { formOf, keptOf, type PartForm } from "./part-form";
import { type PartOfSite, SITE_PART_TITLES } from "./site-parts";

/** A part as the site keeps it; of one that there can be several of, also what tells it from others. */
export type KeptPart = { id?: string; name?: string; [key: string]: unknown };

/** Which part a screen is about, however the site has changed since. */
export interface PartOnScreen {
  part: SitePart;
  /** As it opened; nothing for a new dock, lift or size. */
  opened?: KeptPart;
  /** No other of its kind had its name then. */
  isOnlyOfName?: boolean;
}

/** Opens a part, or a new one; nothing when the site has none in this place. */
export function partOnScreen(site: VenueSite, part: SitePart, index?: number): PartOnScreen | undefined {
  const { list } = SITE_PART_TITLES[part];
  if (!list) return { part, opened: { ...(part === "zone" ? site : partsOf(site)[part]) } };
  if (index === undefined) return { part };
  const parts = listIn(site, list);
  const opened = parts[index];
  return opened && { part, opened, isOnlyOfName: countNamed(parts, opened) === 1 };
}

const partsOf = (site: VenueSite) => site as Partial<Record<string, KeptPart>>;
const listIn = (site: VenueSite, list: NonNullable<PartOfSite["list"]>) => (site[list] ?? []) as KeptPart[];
const countNamed = (parts: KeptPart[], { name }: KeptPart) => parts.filter((one) => one.name === name).length;

/**
 * The site with what was typed laid over the part as it is by now, and the part alone; nothing when the part is gone.
 * @param sent the part as earlier tries have sent it, which may have come through
 */
export function nextSite(
  site: VenueSite,
  onScreen: PartOnScreen,
  sent: KeptPart[],
  layOver: (now: PartForm) => PartForm,
): { site: VenueSite; kept: KeptPart } | undefined {
  const { part, opened } = onScreen;
  const { fields, list, unnamed = "" }: PartOfSite = SITE_PART_TITLES[part];
  const keep = (now?: object): KeptPart => keptOf(fields, layOver(formOf(fields, now)));
  if (!list) {
    const kept = keep(part === "zone" ? site : partsOf(site)[part]);
    return { site: { ...site, ...(part === "zone" ? kept : { [part]: kept }) }, kept };
  }
  const parts = listIn(site, list);
  const index = indexIn(parts, onScreen, sent);
  const now = parts[index];
  if (opened && !now) return undefined;
  const typed = keep(now);
  const name = typed.name ?? unnamed;
  const taken = parts.flatMap(({ id }) => id ?? []);
  const kept = { ...(list !== "surfaces" && { id: now?.id ?? newPartId(name, taken) }), ...typed, name };
  return { site: { ...site, [list]: now ? parts.toSpliced(index, 1, kept) : [...parts, kept] }, kept };
}

/** The form of the part as it is by now; nothing when the site has none. */
export function formNow(site: VenueSite, onScreen: PartOnScreen, sent: KeptPart[]): PartForm | undefined {
  const { fields, list }: PartOfSite = SITE_PART_TITLES[onScreen.part];
  const now = list ? listIn(site, list)[indexIn(listIn(site, list), onScreen, sent)] : partsOf(site)[onScreen.part];
  return now && formOf(fields, now);
}

/** The site without the part; the same one when it is gone already. */
export function withoutPart(site: VenueSite, onScreen: PartOnScreen, sent: KeptPart[]): VenueSite {
  const { part } = onScreen;
  const { list } = SITE_PART_TITLES[part];
  if (!list) return part in site ? { ...site, [part]: undefined } : site;
  const parts = listIn(site, list);
  const index = indexIn(parts, onScreen, sent);
  return index < 0 ? site : { ...site, [list]: parts.toSpliced(index, 1) };
}

/** Where one of several stands by now: by its id; without one it is told by how it looked, or by a name of its own. */
function indexIn(parts: KeptPart[], { opened, isOnlyOfName }: PartOnScreen, sent: KeptPart[]): number {
  if (opened?.id !== undefined) return parts.findIndex(({ id }) => id === opened.id);
  const known = opened ? [opened, ...sent] : sent;
  const same = parts.findIndex((one) => known.some((version) => isSameValue(version, one)));
  if (same >= 0 || !opened || !isOnlyOfName || countNamed(parts, opened) !== 1) return same;
  return parts.findIndex(({ name }) => name === opened.name);
}
