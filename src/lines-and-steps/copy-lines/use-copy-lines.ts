import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { Entity } from "@/records/entities";
import type { ArgsOf } from "@/server-calls/all-calls";
import { counted } from "@/words/counted";

type Wanted = Omit<ArgsOf<"lines:copyFromJob">, "jobId">;

/** What the copies cost: what the lines cost on their own job, or what they would cost today. */
export type CopyPrices = Wanted["prices"];

interface Copy {
  wanted: Wanted;
  /** Of the lines that are copied. */
  names: string[];
  /** The job that they come from, in words. */
  from: string;
}

/** Copies lines of another job onto this one, once though the answer gets lost. Answers what to tell the user. */
export function useCopyLines(jobId: string) {
  const { add } = useAddOnce<Entity, Copy>({
    read: async () => (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [],
    idOf: ({ _id }) => _id,
    // One of the same name may be a colleague's, but not all that were copied.
    isFrom: (_line, { names }, added) => names.every((name) => added.some((line) => line.name === name)),
  });
  return async (copy: Copy): Promise<{ title: string; message: string }> => {
    // The lines on screen may be old: one that a colleague has added since, of the same name, would count as copied.
    const copied = await add(copy, () => save("lines:copyFromJob", { jobId, ...copy.wanted }));
    const { names, from, wanted } = copied.entry ? copied.sent : copy;
    if (JSON.stringify(wanted) !== JSON.stringify(copy.wanted))
      return {
        title: "Some were copied already",
        message: `Your first try got through after all: ${counted(names.length, "line")} from ${from}, at the end of this job's list.`,
      };
    const told = copied.entry ? { added: names.length, from } : copied.answer;
    return {
      title: `${counted(told.added, "line")} copied`,
      message: `From ${told.from || from}, with their steps, materials and sizes, at the end of this job's list.`,
    };
  };
}
