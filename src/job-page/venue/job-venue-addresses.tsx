import { WhereTheVanGoes } from "@/schedule-sites/site-facts/where-the-van-goes";
import { useVenueCrew } from "./use-venue-crew";

/** The addresses of the job's zone and venue. */
export function JobVenueAddresses({ jobId }: { jobId: string }) {
  const { venue, zone } = useVenueCrew(jobId);
  return <WhereTheVanGoes addresses={[...(zone?.addresses ?? []), ...(venue?.addresses ?? [])]} />;
}
