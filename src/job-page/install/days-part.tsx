import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { InstallerLink } from "@/records/portal";
import { Loaded } from "@/screen-kit/loaded";
import { Row, RowIcon } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useNow } from "@/screen-kit/use-now";
import { whenSaid } from "@/screen-kit/words";
import { JobDates } from "../dates/job-dates";
import { InstallDays } from "../install-days/install-days";

interface DaysPartProps {
  jobId: string;
  installerLink?: InstallerLink;
  onSendToInstaller: () => void;
}

/** When the crew goes, and the page that it gets. */
export function DaysPart({ jobId, installerLink, onSendToInstaller }: DaysPartProps) {
  const { runJobs, tab } = useRole();
  return (
    <>
      {/* Those without the Overview tab see the job's other dates here. */}
      {!tab("overview") && <JobDates jobId={jobId} canEdit={false} />}
      {runJobs ? <InstallDays jobId={jobId} canEdit /> : <CrewDays jobId={jobId} />}
      {runJobs && <InstallerLinkSection link={installerLink} onSend={onSendToInstaller} />}
    </>
  );
}

/** The crew may have nothing else here: days that couldn't be read mustn't look like none. */
const CrewDays = ({ jobId }: { jobId: string }) => (
  <Loaded read={useRpc("lineInstalls:forJob", { jobId })}>
    {({ days = [], lines }) =>
      days.length || lines.length ? (
        <InstallDays jobId={jobId} canEdit={false} />
      ) : (
        <Empty icon="calendar-outline" title="No install day yet." />
      )
    }
  </Loaded>
);

function InstallerLinkSection({ link, onSend }: { link?: InstallerLink; onSend: () => void }) {
  const now = useNow();
  const lastSeen = link?.lastSeenAt ? `Last opened ${whenSaid(link.lastSeenAt, now)}` : "Not opened yet";
  const words = link
    ? { title: "Send the link again", subtitle: lastSeen }
    : { title: "Send to installer", subtitle: "Makes the link and opens Share" };
  return (
    <Section
      title="Installer's link"
      note="A page for the installer's phone, no sign-in needed: where, when, who to ring, every item. Never prices."
    >
      <Row left={<RowIcon icon="paper-plane-outline" />} {...words} onPress={onSend} />
    </Section>
  );
}
