import { readNow } from "@/app-frame/reading/use-rpc";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { rpc } from "@/app-frame/server/server-client";
import { showAlert } from "@/platform/alert";
import type { JobTemplate } from "@/records/job-templates";
import type { JobRecord } from "@/records/jobs";
import { confirm } from "@/screen-kit/dialogs";

/** Keeps a job as a template, once, after asking. */
export function useMakeTemplate({ _id: jobId, name }: JobRecord): () => Promise<void> {
  const templates = useAddOnce<JobTemplate, string>({
    read: () => readNow("jobs:templates"),
    idOf: ({ _id }) => _id,
    isFrom: (template) => template.name === name,
  });
  return async () => {
    const isSure = await confirm(
      "Make this job a template?",
      "Its lines are kept as a template, under Job templates and New job → From past work. This job doesn't change.",
      "Make template",
      false,
    );
    if (!isSure) return;
    await templates.add(jobId, () => rpc("mutation", "jobs:saveAsTemplate", { jobId }));
    showAlert("Made a template", "It's under Job templates, and when you start a new job.");
  };
}
