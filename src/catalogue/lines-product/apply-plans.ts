import { refreshReads } from "@/app-frame/query-cache";
import { showAlert } from "@/platform/alert";
import { counted } from "@/records/counted";
import type { LineToApply } from "@/records/line-products";
import type { LineItem } from "@/records/lines";
import { notChanged, putOnLines } from "../line-plans/put-on-lines";

/** Makes lines their products and tells what needs a look; gives false when none could be changed. */
export async function applyPlans(jobId: string, wanted: LineToApply[], lines: readonly LineItem[]): Promise<boolean> {
  const { done, failed, resized } = await putOnLines(jobId, wanted, lines);
  await refreshReads();
  const boards = resized.map(
    ({ part, from }) => `${part}: approved proof was for ${from}. Make a new print file and send it again.`,
  );
  const news = [...notChanged(failed), ...(boards.length ? [["Boards that changed size:", ...boards].join("\n")] : [])];
  if (news.length) showAlert(`${counted(done.length, "line")} changed`, news.join("\n\n"));
  return done.length > 0;
}
