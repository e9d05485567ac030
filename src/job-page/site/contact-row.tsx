import type { InstallContact } from "@/records/jobs";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Row } from "@/screen-kit/row";
import { unbroken } from "@/screen-kit/words";

interface ContactRowProps {
  contact: InstallContact;
  /** "Site contact", "Meets the van". */
  is: string;
  onPress?: () => void;
}

/** Somebody on site, to ring. */
export function ContactRow({ contact: { name, mobile }, is, onPress }: ContactRowProps) {
  return (
    <Row
      title={name}
      subtitle={`${is} · ${mobile ? unbroken(mobile) : "No mobile on file"}`}
      right={mobile && <ReachButton kind="call" to={mobile} who={name} />}
      onPress={onPress}
    />
  );
}
