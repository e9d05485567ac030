import type { SharingStatus } from "@/records/location";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";

/** What becomes of the user's location, before and while they share it. */
export const HowItWorks = ({ mine: { hoursText, orgName, keepDays } }: { mine: SharingStatus }) => (
  <Section title="How it works">
    <Rows>
      <Row
        whole
        left={<RowIcon icon="time-outline" />}
        title="While you're working"
        subtitle={`${hoursText || "In work hours"}; on a job site until you leave it; and on the day of a job of yours outside the work days.`}
      />
      <Row
        whole
        left={<RowIcon icon="eye-outline" />}
        title="Seen by the owners and admins"
        subtitle={`Of ${orgName || "your workspace"}. Nobody else, and never your customers.`}
      />
      <Row
        whole
        left={<RowIcon icon="calendar-outline" />}
        title={keepDays ? `Kept for ${keepDays} days` : "Kept for some days"}
        subtitle="Then Zovri forgets it. You can forget it sooner below."
      />
      <Row
        whole
        left={<RowIcon icon="hand-left-outline" />}
        title="Your choice"
        subtitle="Nobody can turn it on for you. Turn it off here whenever you like."
      />
    </Rows>
  </Section>
);
