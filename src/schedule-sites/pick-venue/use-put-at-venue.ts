import { openInstead } from "@/app-frame/open-screen";
import { useSave } from "@/app-frame/use-save";
import type { VenueChoice } from "@/records/venues";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { useAction } from "@/screen-kit/use-action";

export type Put = (choice: VenueChoice) => Promise<void>;

/** Puts the job at the chosen place and closes the picker; without a job it leads to the venue's page. */
export function usePutAtVenue(jobId?: string) {
  const leave = useLeaveScreen();
  const { mutateAsync: setPlace } = useSave("entities:setJobPlace");
  const { mutateAsync: createVenue } = useSave("entities:createVenue");
  const { mutateAsync: createZone } = useSave("entities:createZone");

  async function venueOf(choice: VenueChoice): Promise<string> {
    if ("venueId" in choice) return choice.venueId;
    const { newVenue, nameOnly, anyway } = choice;
    return createVenue({ ...newVenue, nameOnly, anyway });
  }

  return useAction(async (choice: VenueChoice) => {
    if (jobId) {
      await setPlace({ jobId, ...choice });
      leave();
      return;
    }
    const id = await venueOf(choice);
    if ("room" in choice && choice.room) await createZone({ venueId: id, name: choice.room });
    openInstead("/venues/[id]", { id });
  });
}
