import { useRpc } from "@/app-frame/reading/use-rpc";

/** The job's venue and the zone that it is in, with what each says to the crew. */
export function useVenueCrew(jobId: string) {
  const ref = useRpc("entities:jobVenue", { jobId });
  const { _id: venueId, zone } = ref.data ?? {};
  return {
    ref,
    venue: useRpc("entities:venue", venueId ? { venueId } : null).data,
    zone: useRpc("entities:zone", zone ? { zoneId: zone._id } : null).data,
  };
}
