import type { CopySource } from "@/records/line-plans";
import { joined } from "@/words/joined";

/** "JP1042  Shopfront". */
export const sourceName = ({ code, name }: Pick<CopySource, "code" | "name">): string => joined([code, name], "  ");
