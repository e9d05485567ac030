import { table } from "../../engine/table";
import type { StoredQuote } from "./rows";
import { sampleQuotes } from "./sample";

/** The jobs' quotes. Only those who see prices are told of them. */
export const quotes = table<StoredQuote>("quote", sampleQuotes, (quote, { role }) => (role.prices ? quote : undefined));
