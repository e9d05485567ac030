import { useRef } from "react";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { dayOf } from "@/records/time";
import type { VenueSite } from "@/records/venue-site";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { formNow, type KeptPart, nextSite, type PartOnScreen, withoutPart } from "./next-site";
import type { PartForm } from "./part-form";
import { longTexts } from "./site-parts";

const stamped = (site: VenueSite): VenueSite => ({
  ...site,
  checked: { at: dayOf(new Date()), source: "Checked on the phone" },
});

/**
 * Saves or removes the part on screen. A site is written whole, so the change is made to the site as it is just before:
 * whatever others have written down meanwhile stays.
 */
export function useSavePart(entityId: string, onScreen: PartOnScreen, form: RecordForm<PartForm>) {
  const sent = useRef<KeptPart[]>([]);

  /** False when the user backs out. */
  async function write(change: (site: VenueSite) => VenueSite, mayWrite = async (_site: VenueSite) => true) {
    const read = async () => {
      const reply = await readNow("venueSite:get", { entityId });
      return reply ? (reply.site ?? {}) : undefined;
    };
    const site = await read();
    if (!site) throw new Error("This place isn't here any more.");
    if (!(await mayWrite(site))) return false;
    const next = change(site);
    if (next === site) return true;
    await save("venueSite:set", { entityId, site: stamped(next) }).catch(
      didItLand(async () => {
        const now = await read();
        // Whoever makes a change twice finds it there.
        return now && isSameValue(stamped(change(now)), now);
      }),
    );
    return true;
  }

  async function mayReplace(site: VenueSite): Promise<boolean> {
    const now = formNow(site, onScreen, sent.current);
    return !now || form.mayReplace(now, longTexts(onScreen.part));
  }

  return {
    save: () =>
      write((site) => {
        const next = nextSite(site, onScreen, sent.current, form.toSave);
        if (!next) throw new Error("Somebody has taken this off meanwhile, so there is nothing to change any more.");
        sent.current.push(next.kept);
        return next.site;
      }, mayReplace),
    remove: () => write((site) => withoutPart(site, onScreen, sent.current)),
  };
}
