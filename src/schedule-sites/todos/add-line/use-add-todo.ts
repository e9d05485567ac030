import { refreshPath } from "@/app-frame/reading/query-cache";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { Todo } from "@/records/todos";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";

type NewTodo = ArgsOf<"todos:add">;

/** By then the server has tidied the words. */
const TIDIED_AFTER = 2_500;

/** Adds a to-do, once also on bad signal. Answers whether it is there as it was sent. */
export function useAddTodo(jobId?: string) {
  const where = { view: "everyone", ...(jobId && { jobId }) } as const;
  const { data: known } = useRpc("todos:list", where);
  const { add } = useAddOnce<Todo, NewTodo>({
    read: () => readNow("todos:list", where),
    idOf: ({ id }) => id,
    isFrom: ({ text, typed = text, job }, sent) => typed === sent.text && job?.id === sent.jobId,
  });

  return async (todo: NewTodo): Promise<boolean> => {
    const added = await add(todo, () => save("todos:add", todo), known);
    setTimeout(refreshPath, TIDIED_AFTER, "todos:list");
    if (!added.entry || isSameValue(added.sent, todo)) return true;
    showAlert(
      "The first one did arrive",
      `“${added.sent.text}” is on the list already. What you've changed since is still here and hasn't been added.`,
    );
    return false;
  };
}
