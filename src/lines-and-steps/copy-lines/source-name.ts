import { joined } from "@/records/joined";
import type { CopySource } from "@/records/line-plans";

/** "JP1042  Shopfront". */
export const sourceName = ({ code, name }: Pick<CopySource, "code" | "name">): string => joined([code, name], "  ");
