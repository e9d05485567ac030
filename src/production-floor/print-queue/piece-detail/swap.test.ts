import { readNow } from "@/app-frame/reading/use-rpc";
import { sampleBusiness } from "@/testing/sample-business";
import { steps } from "../../../../sample-server/areas/routes/tables";
import { swapPiece } from "./swap";

const business = sampleBusiness();
const [LIGHTBOX, ITS_FRAME] = ["step-1082-2-4", "line-1082-2-1"];

test("one part goes its own way, and nobody is told that it didn't when only the answer got lost", async () => {
  business.colleague(({ patch }) => patch(steps, LIGHTBOX, { processId: "process-latex" }));
  await business.signIn("printer");
  const lightbox = (await readNow("routes:queue")).entries.find(({ stepId }) => stepId === LIGHTBOX);
  if (!lightbox) throw new Error("It waits on the queue.");
  const choices: Record<string, string> = { "Do it on": "machine-wide", "Which parts": ITS_FRAME };
  business.faults.set({ fail: "drop after saving", paths: ["routes:swap"] });
  await swapPiece(
    lightbox,
    {},
    {
      choose: async ({ title, options }) => options.find(({ key }) => key === choices[title])?.key ?? null,
      inFront: async () => {},
    },
  );
  expect(business.calls("routes:swap")).toEqual([
    { stepId: LIGHTBOX, equipmentId: "machine-wide", partIds: [ITS_FRAME] },
  ]);
});
