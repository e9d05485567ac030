import { useRef, useState } from "react";
import { sayError } from "@/screen-kit/dialogs";

export interface FileActions {
  /** Files that something is being done to. */
  busy: readonly string[];
  run: (fileId: string, work: () => Promise<unknown>) => Promise<void>;
}

/** `useAction` for many files: one thing at a time is done to each, whichever of its buttons starts it. */
export function useFileActions(): FileActions {
  const [busy, setBusy] = useState<readonly string[]>([]);
  const underWay = useRef(new Set<string>());

  async function run(fileId: string, work: () => Promise<unknown>): Promise<void> {
    if (underWay.current.has(fileId)) return;
    underWay.current.add(fileId);
    setBusy([...underWay.current]);
    await Promise.resolve().then(work).catch(sayError);
    underWay.current.delete(fileId);
    setBusy([...underWay.current]);
  }

  return { busy, run };
}
