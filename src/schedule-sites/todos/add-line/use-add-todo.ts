import { refreshPath } from "@/app-frame/reading/query-cache";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { keepLostTries, useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { Todo } from "@/records/todos";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { useKept } from "@/screen-kit/saving/use-kept";
import type { ArgsOf } from "@/server-calls/all-calls";

type NewTodo = ArgsOf<"todos:add">;

/** By then the server has tidied the words. */
const TIDIED_AFTER = 2_500;

const lostOn = keepLostTries<NewTodo>();

/** Adds to-dos to a job or to the list of all, each once: also on bad signal, and when the line is left meanwhile. */
export function useAddTodo(jobId = "") {
  const where = { view: "everyone", ...(jobId && { jobId }) } as const;
  const { data: known } = useRpc("todos:list", where);
  const { add, forget } = useAddOnce<Todo, NewTodo>({
    read: () => readNow("todos:list", where),
    idOf: ({ id }) => id,
    isFrom: ({ text, typed = text, job }, sent) => typed === sent.text && job?.id === sent.jobId,
    keptRef: lostOn(jobId),
  });
  const [isOnItsWay, setOnItsWay] = useKept(`to-do on its way to ${jobId}`, false);

  /** Answers whether it is there as it was sent. */
  async function addTodo(todo: NewTodo): Promise<boolean> {
    setOnItsWay(true);
    const added = await add(todo, () => save("todos:add", todo), known).finally(() => setOnItsWay(false));
    setTimeout(refreshPath, TIDIED_AFTER, "todos:list");
    if (!added.entry || isSameValue(added.sent, todo)) return true;
    showAlert(
      "The first one did arrive",
      `“${added.sent.text}” is on the list already. What you've changed since is still here and hasn't been added.`,
    );
    return false;
  }
  return { addTodo, isOnItsWay, forget };
}
