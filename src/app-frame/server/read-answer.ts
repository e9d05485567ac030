import { writeAlike } from "./written-alike";

/** How JSON begins, or a page: the one of a Wi-Fi that wants its own sign-in stands in for whatever was asked. */
const JSON_OR_PAGE = /^\s*[{["<]/;

/** Whether a refusal is a page: so speaks what stands before the server, never the server itself. It uses up the reply. */
export const isPage = async (refusal: Response): Promise<boolean> => /^\s*</.test(await refusal.text());

interface Expected {
  /** Members that keep their nulls, and everything in them; see `CallFacts`. */
  withNulls?: readonly string[];
  /** Where nothing is answered, nothing at all reads as an empty record; and so does a plain word. */
  mayBeEmpty?: boolean;
}

/**
 * The record in a reply's body. When the connection breaks or `end` comes, the phone gives what has arrived and no error.
 * A success of which only that much is there fails here, since nobody knows what it said.
 */
export async function readAnswer(
  reply: Response,
  end: AbortSignal,
  { withNulls, mayBeEmpty }: Expected,
  // biome-ignore lint/suspicious/noExplicitAny: what the server sends is typed where it is asked for
): Promise<any> {
  const text = await reply.text();
  const answer = parsed(text);
  if (answer != null) return leaveOutNulls(answer, withNulls);
  const isCutOff = end.aborted || (text ? JSON_OR_PAGE.test(text) : announcesMore(reply));
  if (reply.ok && (isCutOff || !mayBeEmpty)) throw new Error("The answer isn't whole.");
  return {};
}

/** The phone leaves out the length of what came packed, and half of that may unpack to nothing: but JSON is never empty. */
function announcesMore({ status, headers }: Response): boolean {
  const length = headers.get("content-length");
  return length ? Number(length) > 0 : status !== 204 && /json/i.test(headers.get("content-type") ?? "");
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Changes the answer in place: a long list comes with every refresh. `within` names the member that holds the value. */
function leaveOutNulls(value: unknown, withNulls: readonly string[] = [], within = ""): unknown {
  if (typeof value !== "object" || value === null) return value;
  if (Array.isArray(value)) {
    const keepsPlaces = withNulls.includes(`${within}[]`) || !value.includes(null);
    const entries = keepsPlaces ? value : value.filter((one) => one !== null);
    for (const [place, entry] of entries.entries()) entries[place] = leaveOutNulls(entry, withNulls, within);
    return entries;
  }
  const record = value as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    if (withNulls.includes(name)) continue;
    if (record[name] === null) delete record[name];
    else record[name] = leaveOutNulls(record[name], withNulls, name);
  }
  writeAlike(record);
  return record;
}
