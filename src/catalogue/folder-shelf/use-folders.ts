import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Shelf } from "@/records/folders";

/** The folders of a shelf, in the order to show. */
export const useFolders = (shelf: Shelf) => useRpc("folders:list", { shelf });
