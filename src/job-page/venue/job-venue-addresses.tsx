import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobVenueAddressesProps {
  jobId: string;
}

/** The addresses of the job's zone and venue. */
export function JobVenueAddresses(_props: JobVenueAddressesProps) {
  return <SectionNotBuiltYet name="Where the van goes" />;
}
