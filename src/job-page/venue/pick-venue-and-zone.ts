import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import type { JobVenueRef } from "@/records/jobs";
import { openPickVenue } from "@/schedule-sites/pick-venue/open-pick-venue";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { useAction } from "@/screen-kit/use-action";
import { searchTextFrom, venueNameFrom } from "./venue-guess";

export const openVenue = ({ _id }: Pick<JobVenueRef, "_id">): void => openScreen("/venues/[id]", { id: _id });

const venueNow = (jobId: string) => readNow("entities:jobVenue", { jobId });

const CHANGED = "Where the job is has changed meanwhile. Look at it again.";

/** Sets, changes or takes off the job's venue. `known` is undefined as long as nobody knows whether it has one. */
export function usePickVenue(jobId: string, known: JobVenueRef | null | undefined, suggestFrom?: string) {
  const choose = useChooser();

  async function find() {
    const guess = venueNameFrom(suggestFrom);
    const text = searchTextFrom(suggestFrom);
    if (!guess || !text) return openPickVenue({ jobId });
    const options = [
      { key: "guess", label: `✨ Find “${guess}”` },
      { key: "pick", label: "Pick a venue" },
    ];
    const choice = await choose({ title: "Venue", options });
    if (choice) openPickVenue(choice === "guess" ? { jobId, text } : { jobId });
  }

  async function change(venue: JobVenueRef) {
    const { name } = venue;
    const options = [
      { key: "open", label: `Open ${name}` },
      { key: "pick", label: "Pick a different venue" },
      { key: "off", label: "Take the venue off this job", destructive: true },
    ];
    const choice = await choose({ title: name, options });
    if (choice === "open") openVenue(venue);
    if (choice === "pick") openPickVenue({ jobId });
    if (choice !== "off") return;
    if (!(await confirm(`Take ${name} off this job?`, "The job's site address stays as it is.", "Take it off"))) return;
    await checkAsSeen(venueNow(jobId), (now) => now._id === venue._id, CHANGED);
    const isOff = async () => !(await venueNow(jobId));
    await save("entities:setJobVenue", { jobId, venueId: null }).catch(didItLand(isOff));
  }

  return useAction(async () => {
    const venue = known === undefined ? await venueNow(jobId).catch(nothingIfRefused) : known;
    await (venue ? change(venue) : find());
  });
}

const NO_ZONE = "none";
const OPEN_VENUE = "open";

/** Says which part of its venue the job is in. */
export function usePickZone(jobId: string, venue: JobVenueRef | null | undefined) {
  const choose = useChooser();
  return useAction(async () => {
    if (!venue) return;
    const { _id: venueId, name, zone: current } = venue;
    // Asked afresh, for the zones that somebody has added a moment ago.
    const { zones = [] } = (await readNow("entities:venue", { venueId })) ?? {};
    const choice = await choose({
      title: zones.length ? `Which part of ${name}?` : `${name} has no zones yet`,
      options: [
        ...zones.map((zone) => ({ key: zone._id, label: zone.name, current: zone._id === current?._id })),
        ...(current ? [{ key: NO_ZONE, label: "Not in a zone", destructive: true }] : []),
        { key: OPEN_VENUE, label: `Open ${name}` },
      ],
    });
    if (choice === OPEN_VENUE) return openVenue(venue);
    if (!choice) return;
    const zoneId = choice === NO_ZONE ? null : choice;
    const isAsSeen = (now: JobVenueRef | null) =>
      now?._id === venueId && (zoneId !== null || !now.zone || now.zone._id === current?._id);
    await checkAsSeen(
      venueNow(jobId).then((now) => ({ now })),
      ({ now }) => isAsSeen(now),
      CHANGED,
    );
    const isThere = async () => ((await venueNow(jobId))?.zone?._id ?? null) === zoneId;
    await save("entities:setJobZone", { jobId, zoneId }).catch(didItLand(isThere));
  });
}
