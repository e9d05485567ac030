import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { isUrgent, type MailThread, THREAD_SNOOZES, type ThreadSnooze } from "@/records/mail";
import { THREAD_STATES, threadState } from "@/records/status-words";
import type { Instant } from "@/records/time";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { ask } from "@/screen-kit/dialogs";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import type { ArgsOf } from "@/server-calls/all-calls";
import { checkAllRead } from "./check-all-read";
import { URGENT_COLOUR } from "./state-line";

type Change = Omit<ArgsOf<"inbox:setThreadState">, "threadId">;

/** Changes where a conversation is up to. */
export function useThreadState(thread: MailThread, snoozedUntil: Instant | undefined) {
  const choose = useChooser();
  const changeAndLeave = useDeleteAndLeave();
  const { _id: threadId, state } = thread;

  const change = (to: Change, isSaved: (thread: MailThread) => boolean) =>
    save("inbox:setThreadState", { threadId, ...to }).catch(
      didItLand("inbox:getThread", { threadId }, (detail) => isSaved(detail.thread)),
    );
  const setState = async (key: string) => {
    if (key === "done") await checkAllRead(thread);
    await change({ state: key }, (now) => now.state === key);
  };
  const setUrgent = (urgent: boolean) => change({ urgent }, (now) => isUrgent(now) === urgent);
  const wake = () => change({ snoozedUntil: null }, (now) => !now.snoozedUntil);

  async function markUrgent() {
    await setUrgent(true);
    if (state === "done") showAlert("Marked urgent", "It's out of Done and back to your move.");
  }

  async function snooze(till: ThreadSnooze) {
    await checkAllRead(thread);
    // Another time than before may be a colleague's.
    await changeAndLeave(() => save("inbox:setThreadState", { threadId, snoozedUntil: till }));
    const message = "It's out of the inbox till then, and back sooner if they reply.";
    if (await ask("Snoozed", message, { undo: "Undo" }, { cancelLabel: "OK" })) await wake();
  }

  async function pickState() {
    const options = stateChoices(thread, snoozedUntil);
    const key = await choose({ title: "Where is this conversation up to?", options });
    if (!key) return;
    if (threadState(key)) await setState(key);
    else if (key === "urgent") await markUrgent();
    else if (key === "not urgent") await setUrgent(false);
    else if (key === "wake") await wake();
    else await snooze(key as ThreadSnooze);
  }

  return { pickState, markDone: () => setState("done") };
}

function stateChoices(thread: MailThread, snoozedUntil: Instant | undefined): ChooserOption[] {
  const isDone = thread.state === "done";
  return [
    ...THREAD_STATES.map((row) => ({ ...row, current: row.key === thread.state })),
    isUrgent(thread)
      ? { key: "not urgent", label: "Not urgent", subtitle: "Take the Urgent mark off" }
      : {
          key: "urgent",
          label: "Mark urgent",
          color: URGENT_COLOUR,
          subtitle: isDone ? "Takes it out of Done, back to your move" : "Shows Urgent in the inbox",
        },
    ...Object.entries(THREAD_SNOOZES).map(([key, label]) => ({
      key,
      label,
      subtitle: "Out of the inbox till then, or till they reply",
    })),
    ...(snoozedUntil ? [{ key: "wake", label: "Back in the inbox now", subtitle: "Take the snooze off" }] : []),
  ];
}
