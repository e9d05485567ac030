import { confirm } from "@/screen-kit/dialogs";

/** WeTransfer writes to the sender once their files are downloaded, so the user is asked before the first time. */
export const mayTellSender = (sender?: string, cancelLabel?: string): Promise<boolean> =>
  confirm(
    "Download this WeTransfer?",
    `WeTransfer emails ${sender || "the person who sent it"} to say their files were downloaded. Zovri keeps them on the job, so it's only once. You won't be asked again.`,
    "Download and attach to job",
    false,
    cancelLabel,
  );
