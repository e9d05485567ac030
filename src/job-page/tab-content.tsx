import { useRole } from "@/app-frame/roles";
import { JobArtworkSuggestions } from "@/artwork-files/artwork-suggestions/job-artwork-suggestions";
import { ScriptButtons } from "@/conversations/scripts/script-buttons";
import { JobLines } from "@/lines-and-steps/job-lines/job-lines";
import { ProductionSheet } from "@/lines-and-steps/production-sheet/production-sheet";
import { JobCosts } from "@/money-paperwork/job-costs/job-costs";
import { JobMoney } from "@/money-paperwork/job-money/job-money";
import { JobOrders } from "@/money-paperwork/job-orders/job-orders";
import { JobOnThePaper } from "@/money-paperwork/on-the-paper/job-on-the-paper";
import { JobPaperwork } from "@/money-paperwork/paperwork/job-paperwork";
import type { JobTabKey } from "@/records/job-tabs";
import { JobComms } from "./comments/job-comms";
import { JobCustomerLink } from "./customer-portal/job-customer-link";
import { JobEmails } from "./emails/job-emails";
import { FilesTab } from "./files/files-tab";
import { InstallTab } from "./install/install-tab";
import type { PhotoUploads } from "./install/use-add-photos";
import type { JobView } from "./job-view";
import { OverviewTab } from "./overview/overview-tab";
import type { JobReads } from "./use-job-reads";

interface TabContentProps {
  tab: JobTabKey;
  view: JobView;
  reads: JobReads;
  uploads: PhotoUploads;
  onOpenItems?: () => void;
  onOpenPhoto: (index: number) => void;
  onSendToInstaller: () => void;
}

/** What stands under a tab. Nothing of the others is drawn or read, so the page opens fast. */
export function TabContent({ tab, view, reads, uploads, ...on }: TabContentProps) {
  const { job, detail, lines, parts } = view;
  const { field, runJobs, editJobs, prices, tab: seesTab } = useRole();
  const jobId = job._id;
  switch (tab) {
    case "overview":
      return <OverviewTab view={view} suggestions={reads.suggestions} onOpenItems={on.onOpenItems} />;
    case "items":
      return (
        <>
          <JobArtworkSuggestions jobId={jobId} />
          <ScriptButtons on="job" projectId={jobId} />
          <JobLines
            jobId={jobId}
            job={job}
            lines={lines}
            parts={parts}
            prices={prices}
            field={field}
            runJobs={runJobs}
          />
        </>
      );
    case "production":
      return <ProductionSheet lines={lines} parts={parts} field={field} />;
    case "install":
      return (
        <InstallTab
          view={view}
          installerLink={reads.installerLink}
          onSendToInstaller={on.onSendToInstaller}
          photoUploads={uploads}
          onOpenPhoto={on.onOpenPhoto}
        />
      );
    case "customer":
      return (
        <>
          <JobComms jobId={jobId} />
          {runJobs && <JobCustomerLink jobId={jobId} jobName={job.name} />}
        </>
      );
    case "money":
      return (
        <>
          <JobOnThePaper jobId={jobId} detail={detail} canEdit={editJobs} canRun={runJobs} />
          {seesTab("overview") && <JobPaperwork jobId={jobId} />}
          <JobMoney jobId={jobId} />
        </>
      );
    case "costs":
      return (
        <>
          <JobCosts jobId={jobId} />
          <JobOrders jobId={jobId} />
        </>
      );
    case "files":
      return <FilesTab view={view} />;
    case "emails":
      return <JobEmails jobId={jobId} threads={detail.threads} />;
  }
}
