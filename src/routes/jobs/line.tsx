import { JobComms } from "@/job-page/comments/job-comms";
import { Line } from "@/lines-and-steps/line-page/line-page";

/** A line shows what its job's comments say of it. */
export default function LineScreen() {
  return <Line Comments={JobComms} />;
}
