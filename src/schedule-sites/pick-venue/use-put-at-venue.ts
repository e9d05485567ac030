import { useRef } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import type { VenueChoice } from "@/records/venues";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useAddVenue } from "./use-add-venue";

export type Put = (choice: VenueChoice) => Promise<void>;

/** What a step within the picker holds, and where going back leads from it. */
interface Step {
  changed: boolean;
  back: () => void;
}

/** Puts the job at the chosen place and closes the picker; without a job it leads to the venue's page. */
export function usePutAtVenue(jobId?: string, step?: Step) {
  const hasTried = useRef(false);
  const { addVenue, addRoom } = useAddVenue();

  async function putJob(id: string, choice: VenueChoice): Promise<void> {
    const isThere = () => isAt(id, choice);
    // An earlier try may have got through after all, and a new venue is only made once.
    if (hasTried.current && (await isThere().catch(nothingIfRefused))) return;
    hasTried.current = true;
    await save("entities:setJobPlace", { jobId: id, ...choice }).catch(didItLand(isThere));
  }

  /** The venue on file that was chosen, or the new one, with its first zone. */
  async function venueOf(choice: VenueChoice): Promise<string> {
    const venueId = "venueId" in choice ? choice.venueId : await addVenue(choice);
    if ("room" in choice && choice.room) await addRoom(venueId, choice.room);
    return venueId;
  }

  return useFormScreen({
    changed: false,
    ...step,
    save: async (choice: VenueChoice) => (jobId ? putJob(jobId, choice) : venueOf(choice)),
    next: (venueId) => venueId && openScreen("/venues/[id]", { id: venueId }),
  });
}

async function isAt(jobId: string, choice: VenueChoice): Promise<true | undefined> {
  const at = await readNow("entities:jobVenue", { jobId });
  const zone = "zoneId" in choice ? choice.zoneId : "room" in choice ? choice.room : undefined;
  const isInZone = zone === undefined ? !at?.zone : [at?.zone?._id, at?.zone?.name].includes(zone);
  const isVenue = "venueId" in choice ? at?._id === choice.venueId : at?.name === choice.newVenue.name;
  // The server may write new names in its own way, so only a match tells something.
  return (isVenue && isInZone) || undefined;
}
