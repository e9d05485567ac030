/*
 * Builds the two menus of a conversation and carries out what is picked. Both go through offer,
 * which drops the rows that don't apply, shows the rest and runs the chosen one. The filing
 * actions are handed in from useFiling; deleting, marking as spam and marking as unread run inside
 * changeAndLeave, because they end the visit to this conversation.
 */
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { openLink } from "@/platform/links";
import { subjectWords, type ThreadDetail } from "@/records/mail";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { ask, confirm } from "@/screen-kit/dialogs";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { bringBack } from "../bring-back";
import { threadMailLink } from "../web-mail-link";
import { checkAllRead } from "./check-all-read";
import type { Filing } from "./use-filing";

/**
 * A row of the menu together with what it does. The key is left out because offer gives it.
 */
interface Choice extends Omit<ChooserOption, "key"> {
  run: () => unknown;
}

/** What else can be done with a conversation, behind "More" and "Wrong job?". */
export function useMore(
  { thread, messages }: ThreadDetail,
  { job, code, mayStartJobs, startJob, fileOnJob, takeOff }: Filing,
  markUnread: () => Promise<void>,
) {
  const { _id: threadId, subject, state } = thread;
  const choose = useChooser();
  const changeAndLeave = useDeleteAndLeave();
  const link = threadMailLink(messages);
  const isDeleted = state === "deleted";

  // Choices may be false or undefined, so that callers can write a condition in front of a row.
  async function offer(title: string, choices: (Choice | false | undefined)[]) {
    const rows = choices.filter((choice) => !!choice);
    // Keys are counted after the gaps are dropped, so that they fit rows: from false, file and
    // delete come "0" for file and "1" for delete. run is kept back from the chooser.
    const options = rows.map(({ run: _run, ...option }, index) => ({ ...option, key: String(index) }));
    const key = await choose({ title, options, search: false });
    // The key is text, so "0" passes the test and the first row works; without a key nothing runs.
    // Waiting for run keeps the caller's action going until the work is done.
    if (key) await rows[Number(key)]?.run();
  }

  async function markSpam() {
    const message =
      "This email leaves the inbox, and nothing more from this sender lands in it. Not spam on the website puts it back.";
    if (!(await confirm("Mark as spam?", message, "Mark as spam"))) return;
    await changeAndLeave(async () => {
      // The first save marks the conversation, and its answer tells whether to offer the whole
      // domain. That takes a second save, so whoever declines still keeps the first.
      const { suggestDomain, domain, markedAtDomain, sender } = await save("inbox:markSpam", { threadId });
      const question = `${markedAtDomain} people at ${domain} have been marked as spam now. Filter everything from ${domain}?`;
      if (suggestDomain && (await confirm(`Filter all of ${domain}?`, question, "Filter all", false)))
        await save("inbox:markSpam", { threadId, wholeDomain: true });
      else showAlert("Marked as spam", `Nothing from ${sender} lands in the inbox now.`);
    });
  }

  async function deleteThread() {
    const message =
      "It leaves the inbox and any follow-ups on it stop. It stays in your mailbox, and you can bring it back from Deleted in the inbox.";
    if (!(await confirm("Delete this email?", message, "Delete"))) return;
    await checkAllRead(thread);
    // If the save fails, the conversation is read again: a state of "deleted" there means that it
    // did land.
    await changeAndLeave(() =>
      save("inbox:deleteThread", { threadId }).catch(
        didItLand("inbox:getThread", { threadId }, (now) => now.thread.state === "deleted"),
      ),
    );
    const where = "It's under Deleted in the inbox if you need it again.";
    // By now the page may have been left, so undoing works from the threadId alone.
    if (await ask("Email deleted", where, { undo: "Undo" }, { cancelLabel: "OK" })) await bringBack(threadId);
  }

  // Undefined without a job, so neither menu shows it then. The label says "this job" when there
  // is no code.
  const takeItOff = job && { label: `Take off ${code || "this job"}`, destructive: true, run: () => takeOff(job) };
  const newJob = { label: "New job instead", run: () => startJob("1") };
  const otherJob = { label: "Move to another job", run: fileOnJob };

  // Put together afresh at each opening. With a job, the rows change its filing; without one, they
  // offer a first. Spam needs an inbound message, since otherwise there is no sender to keep out.
  // A deleted conversation can be brought back, but not marked or deleted again.
  const more = () =>
    offer(subjectWords(subject), [
      ...(job
        ? [mayStartJobs && newJob, otherJob, takeItOff]
        : [
            mayStartJobs && { label: "Start a job from this email", run: () => startJob() },
            { label: "File on a job", run: fileOnJob },
          ]),
      link && { label: link.label, run: () => openLink(link.url) },
      !isDeleted && { label: "Mark as unread", run: () => changeAndLeave(markUnread) },
      !isDeleted &&
        messages.some(({ direction }) => direction === "inbound") && { label: "Mark as spam", run: markSpam },
      isDeleted
        ? { label: "Bring back to the inbox", run: () => bringBack(threadId) }
        : { label: "Delete email", destructive: true, run: deleteThread },
    ]);

  // The filing rows from More again, each with a line that helps to choose between them.
  const wrongJob = () =>
    offer("Filed on the wrong job?", [
      { ...otherJob, subtitle: "It's about a job that's already open" },
      mayStartJobs && { ...newJob, subtitle: "It's new work: make a job from it" },
      takeItOff && { ...takeItOff, subtitle: "Leave it unfiled, to sort out later" },
    ]);

  return { more, wrongJob, link };
}
