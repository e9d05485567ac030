import { SHELF_WORDS, type Shelf } from "@/records/folders";
import { counted } from "@/words/counted";

/** "1 product", "12 templates". */
export const entryCount = (shelf: Shelf, count = 0): string => counted(count, SHELF_WORDS[shelf]);

/** What its folders may be called. */
export const FOLDER_EXAMPLES: Record<Shelf, string> = {
  products: "e.g. Boards, Vinyl, Banners",
  jobTemplates: "e.g. Venues, Regular customers",
};
