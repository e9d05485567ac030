import { useVenueCrew } from "./use-venue-crew";
import { WhereTheVanGoes } from "./where-the-van-goes";

/** The addresses of the job's zone and venue. */
export function JobVenueAddresses({ jobId }: { jobId: string }) {
  const { venue, zone } = useVenueCrew(jobId);
  return <WhereTheVanGoes addresses={[...(zone?.addresses ?? []), ...(venue?.addresses ?? [])]} />;
}
