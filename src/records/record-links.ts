/** A record named in a message: `[[project:job-1042|Shopfront signs]]`. People see "@Shopfront signs". */
export type RecordLink = `[[${string}:${string}|${string}]]`;

const RECORD_LINK = /\[\[([a-z_]+):([A-Za-z0-9_#-]+)\|([^\]\n]+)\]\]/g;

interface LinkedRecord {
  kind: string;
  id: string;
  label: string;
}

/** A label without what would end the link early. */
export const linkLabel = (label: string): string => label.replace(/[[\]|\n]/g, " ").trim();

export const recordLink = ({ kind, id, label }: LinkedRecord): RecordLink => `[[${kind}:${id}|${linkLabel(label)}]]`;

/** What a person wrote, as people read it. */
export const personText = (body: string): string => body.replace(RECORD_LINK, "@$3");

export const linkedRecords = (body: string): LinkedRecord[] =>
  [...body.matchAll(RECORD_LINK)].map(([, kind = "", id = "", label = ""]) => ({ kind, id, label }));
