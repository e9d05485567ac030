import { OnlyFor } from "@/screen-kit/only-for";
import { Empty } from "@/screen-kit/screen-states";
import { NewJobScreen } from "./new-job-screen";

/** Starts a job, for those who run them. */
export function NewJob() {
  const others = (
    <Empty
      icon="lock-closed-outline"
      title="New jobs aren't part of your role"
      body="Ask an owner, an admin or Production to start it."
    />
  );
  return (
    <OnlyFor may={({ runJobs }) => runJobs} others={others}>
      <NewJobScreen />
    </OnlyFor>
  );
}
