import { isDay } from "@/records/time";

const NAMES = /^(name|title|subject|label|summary|text|body|words|who)$/;

const isInstant = (value: unknown) => typeof value === "number" && value > Date.UTC(2000) && value < Date.UTC(2100);
const isWrittenTime = (value: unknown) =>
  typeof value === "string" && (isDay(value) || /^\d{4}-\d\d-\d\dT/.test(value));

const isRecord = (value: unknown): value is object =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** An entry of a list without what it points at: a print whose job is gone. */
const alone = (entry: unknown) =>
  isRecord(entry)
    ? Object.fromEntries(Object.entries(entry).map(([name, value]) => [name, isRecord(value) ? null : value]))
    : entry;

/** What some records of a real business lack, by what is left of a member in their place. */
const LACKS = {
  nameless: (name: string, value: unknown) => (NAMES.test(name) && typeof value === "string" ? null : value),
  listless: (name: string, value: unknown) => (Array.isArray(value) && name !== "value" ? null : value),
  recordless: (_name: string, value: unknown) => (Array.isArray(value) ? value.map(alone) : value),
  dateless: (_name: string, value: unknown) => (isInstant(value) ? 9e15 : isWrittenTime(value) ? "soon" : value),
};

export type Lack = keyof typeof LACKS;

export const isLack = (word: string): word is Lack => word in LACKS;

/** The server as it would answer if every record lacked the same. */
export function lacking(lack: Lack, server: typeof fetch): typeof fetch {
  return async (url, request) => {
    const reply = await server(url, request);
    if (!isRead(request)) return reply;
    return Response.json(JSON.parse(await reply.text(), LACKS[lack]), { status: reply.status });
  };
}

/** Every read but the one of who is signed in. */
export const isRead = (request?: RequestInit) =>
  /"kind":"query"/.test(String(request?.body)) && !/orgs:myRole|me:get/.test(String(request?.body));
