import { useEffect, useState } from "react";
import { getItemAsync, setItemAsync } from "@/app-frame/secure-store";
import type { Shelf } from "@/records/folders";

/** Folders are told apart by their names, whatever the capitals; one may have none. */
const keyOf = (name?: string) => (name ?? "").toLowerCase();

const storeKey = (shelf: Shelf) => `closed-folders-${shelf}`;

/** The folders that are closed, in small letters. What isn't a list of names closes none. */
export function closedFolders(kept: string | null): string[] {
  const names: unknown = JSON.parse(kept ?? "[]");
  return Array.isArray(names) ? names.filter((name) => typeof name === "string") : [];
}

/** Which folders of a shelf are open on this phone. All are until they are closed, and then they stay closed. */
export function useOpenFolders(shelf: Shelf) {
  const [closed, setClosed] = useState<string[]>([]);

  useEffect(() => {
    let isHere = true;
    getItemAsync(storeKey(shelf))
      .then(closedFolders)
      .catch(() => [])
      .then((names) => isHere && setClosed(names));
    return () => {
      isHere = false;
    };
  }, [shelf]);

  return {
    isOpen: (name: string) => !closed.includes(keyOf(name)),
    setOpen(name: string, open: boolean) {
      const folded = keyOf(name);
      const others = closed.filter((other) => other !== folded);
      const next = open ? others : [...others, folded];
      setClosed(next);
      setItemAsync(storeKey(shelf), JSON.stringify(next)).catch(() => {});
    },
  };
}
