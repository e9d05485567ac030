import type { MailRecipient, PreparedRecipients, TheirAddresses } from "@/records/paper-mail";
import type { Instant } from "@/records/time";
import { dateAs } from "@/screen-kit/words";

/** One person of the sheet's list. */
export interface RecipientEntry extends MailRecipient {
  field: "to" | "cc" | "team";
  /** Ticked. */
  on: boolean;
}

/** What the user has chosen, for the caller to send. */
export interface SendRequest {
  to: RecipientEntry[];
  cc: RecipientEntry[];
  team: RecipientEntry[];
  replyToMessageId?: string;
  subject: string;
  body?: string;
  /** The key of the sender. */
  via?: string;
}

const comparable = (address = "") => address.trim().toLowerCase();

export const isSameAddress = (one: { email: string }, other: { email: string }): boolean =>
  comparable(one.email) === comparable(other.email);

const domainOf = (address: string) => comparable(address).split("@").at(-1) ?? "";

/** "Ann Lee (ann@brightwater.example)". */
export const personWords = ({ name, email }: MailRecipient): string => (name ? `${name} (${email})` : email);

const isTheirs = (address: string, theirs?: TheirAddresses): boolean =>
  !theirs || Boolean(theirs.addresses?.includes(comparable(address)) || theirs.domains?.includes(domainOf(address)));

const notTheirs = (address: string, theirs?: TheirAddresses): string | undefined =>
  theirs && !isTheirs(address, theirs) ? `Not at ${theirs.name}` : undefined;

/** Whether an address was used with the job before. Where nobody knows any, all that the server prepares count. */
const knowing = ({ known = [] }: PreparedRecipients) => {
  const addresses = new Set(known.map(comparable));
  return (address: string) => !addresses.size || addresses.has(comparable(address));
};

/** Everybody that the server has prepared, each once and ticked. */
export function startFrom(preview: PreparedRecipients): RecipientEntry[] {
  const { people, copies = [], to = [], cc = [] } = preview;
  const isKnown = knowing(preview);
  const asPerson = (email: string): MailRecipient => ({ email, known: isKnown(email) });
  const others = cc.filter((email) => !copies.some((copy) => isSameAddress(copy, { email })));
  return onceEach([
    ...(people?.to ?? to.map(asPerson)).map((one) => entryOf(one, "to")),
    ...(people?.cc ?? others.map(asPerson)).map((one) => entryOf(one, "cc")),
    ...copies.map((one) => entryOf({ ...one, known: true }, "team")),
  ]);
}

const entryOf = (person: MailRecipient, field: RecipientEntry["field"]): RecipientEntry => ({
  ...person,
  field,
  on: true,
});

/** People without an address can't be written to. */
export const onceEach = <Person extends { email: string }>(people: readonly Person[]): Person[] => {
  const reached = people.filter(({ email }) => email);
  return reached.filter((one, index) => reached.findIndex((other) => isSameAddress(other, one)) === index);
};

/** The job's contact alone, with the business's own people. */
export const justTheContact = (entries: RecipientEntry[], contact: MailRecipient[]): RecipientEntry[] =>
  onceEach([...contact.map((one) => entryOf(one, "to")), ...entries.filter(({ field }) => field === "team")]);

/** Adds somebody, ticked: copied, unless nobody is addressed yet. Whoever is listed already is ticked there. */
export function withPerson(entries: RecipientEntry[], person: MailRecipient): RecipientEntry[] {
  const hasAddressee = entries.some(({ field, on }) => field === "to" && on);
  const ticked = entries.map((entry) => (isSameAddress(entry, person) ? { ...entry, on: true } : entry));
  return onceEach([...ticked, entryOf(person, hasAddressee ? "cc" : "to")]);
}

/** Who an e-mail goes to: when nobody is addressed, the first who is copied takes that place. */
export function sendingTo(entries: readonly RecipientEntry[]): Pick<SendRequest, "to" | "cc" | "team"> {
  const ticked = (field: RecipientEntry["field"]) => entries.filter((entry) => entry.on && entry.field === field);
  const [to, cc, team] = [ticked("to"), ticked("cc"), ticked("team")];
  return to.length ? { to, cc, team } : { to: cc.slice(0, 1), cc: cc.slice(1), team };
}

const WHOLE_ADDRESS = /^[^\s@<>,;"]+@[^\s@<>,;"]+\.[^\s@<>,;".]+$/;

/** Somebody by a typed address; nothing when that isn't a whole one. */
export function typedPerson(typed: string, preview: PreparedRecipients): MailRecipient | undefined {
  const email = typed.trim();
  if (!WHOLE_ADDRESS.test(email)) return undefined;
  const known = preview.known?.some((address) => comparable(address) === comparable(email)) ?? false;
  return { email, known, outside: notTheirs(email, preview.theirs) };
}

export const notWhole = (typed: string): string =>
  `“${typed.trim()}” isn't a whole email address. Check it and try again.`;

/** A name without its family, and a whole address. */
export const shortName = (who = ""): string => (who.includes("@") ? who : (who.split(" ")[0] ?? ""));

/** "Send to Ann", "Send to 3 people". */
export function sendLabel({ to, cc, team }: Pick<SendRequest, "to" | "cc" | "team">): string {
  const [first, ...others] = [...to, ...cc, ...team];
  if (!to.length || !first) return "Add someone";
  return others.length ? `Send to ${others.length + 1} people` : `Send to ${shortName(first.name || first.email)}`;
}

/** "5 Mar". */
export const mailDay = (at?: Instant): string | undefined => (at ? dateAs(at, "d MMM") : undefined);

/** Where the people come from, as a line under the title. */
export function fromWhere({ recipientsFrom }: PreparedRecipients, isJustContact: boolean): string {
  if (isJustContact) return "Just the job's contact.";
  if (recipientsFrom?.kind === "thread") {
    const { who, at } = recipientsFrom;
    const day = mailDay(at);
    const email = `${shortName(who) || "the customer"}'s email${day ? ` of ${day}` : ""}`;
    return `Everyone on ${email}, not your team. Tap anyone to leave them off.`;
  }
  if (recipientsFrom?.kind === "contact") return "The job's contact. The customer hasn't emailed about this job.";
  return "Who it goes to. Tap anyone to leave them off.";
}

/** What to think about before it goes: people who are new to the job, and people who aren't the customer's. */
export function warningsFor({ to, cc }: Pick<SendRequest, "to" | "cc">, knownAs?: string): string[] {
  const people = [...to, ...cc];
  const strangers = people.filter(({ known, outside }) => !known && !outside);
  const names = strangers.map(personWords).join(", ");
  const are = strangers.length === 1 ? "isn't one of" : "aren't of";
  const have = strangers.length === 1 ? "hasn't" : "haven't";
  const newToUs = knownAs ? `${are} ${knownAs} addresses in Zovri` : `${have} been on this job's emails before`;
  const outsiders = people.flatMap((person) =>
    person.outside
      ? `${personWords(person)} isn't at ${person.outside.replace(/^Not at /, "")}, and would see this and everyone it goes to. Send it to them too?`
      : [],
  );
  return [...(strangers.length ? [`${names} ${newToUs}. Is it the right person?`] : []), ...outsiders];
}

const GREETING = /^(?:(?:Hi|Hello|Dear) [^,\n]*|Hello),/;

/** Greets somebody else at the beginning of an e-mail; what doesn't begin with a greeting stays as it is. */
export const greeting = (body: string, name?: string): string =>
  name ? body.replace(GREETING, () => `Hi ${name},`) : body;
