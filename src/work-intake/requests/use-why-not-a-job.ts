import { NOT_A_JOB } from "@/records/job-candidates";
import { useChooser } from "@/screen-kit/choosing/chooser";

const REASONS = NOT_A_JOB.map(({ key, label }) => ({ key, label }));

/** Asks why a request isn't a job; nothing when the user doesn't say. */
export function useWhyNotAJob() {
  const choose = useChooser();
  return async () => {
    const picked = await choose({ title: "Why isn't it a job?", options: REASONS, search: false });
    return NOT_A_JOB.find(({ key }) => key === picked);
  };
}
