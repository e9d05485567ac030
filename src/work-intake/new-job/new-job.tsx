import { useRole } from "@/app-frame/roles";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { NewJobForm } from "./new-job-form";

/** Starts a job, for those who run them. */
export function NewJob() {
  const { loaded, runJobs } = useRole();
  if (!loaded) return <Loading />;
  if (runJobs) return <NewJobForm />;
  return (
    <Empty
      icon="lock-closed-outline"
      title="New jobs aren't part of your role"
      body="Ask an owner, an admin or Production to start it."
    />
  );
}
