/*
 * Finds the conversations that belong to a contact or a company, by what they are filed on and by
 * the addresses on their messages. It starts from seenThreads, so a matching address doesn't open
 * mail that the user may not read.
 */
import type { MailAddress, MailMessage } from "../../../src/records/mail";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { seenThreads } from "./mailboxes";
import type { StoredThread } from "./rows";
import { TEAM_ADDRESS } from "./small-talk";

export const OURS = "harbourlanesigns.example";

/**
 * Without an "@", indexOf gives -1, so the slice starts at 0 and the whole text comes back in
 * lower case.
 */
export const domainOf = (email: string) => email.slice(email.indexOf("@") + 1).toLowerCase();

const addressOf = (one: string | MailAddress): MailAddress => (typeof one === "string" ? { email: one } : one);

/** Everybody outside of the business on a message. */
export const outsiders = ({ from, to = [], cc = [] }: MailMessage): MailAddress[] =>
  [from, ...to, ...cc]
    .map(addressOf)
    .filter(({ email = "" }) => email && email !== TEAM_ADDRESS && domainOf(email) !== OURS);

/** The e-mails that are filed on a record, with all that a contact, or somebody at a company, wrote or got. */
export function threadsWith({ _id, kind, email }: StoredEntity, visit: Visit): StoredThread[] {
  const { list, see } = visit;
  // For a company these are the people linked to it; any other record matches by its own address
  // alone.
  const people = kind === "company" ? list(links, { toId: _id }).map(({ fromId }) => see(entities, fromId)?.email) : [];
  const addresses = new Set([email, ...people].flatMap((address) => address?.toLowerCase() ?? []));
  const isWithThem = (message: MailMessage) =>
    outsiders(message).some((other) => addresses.has(other.email?.toLowerCase() ?? ""));
  return seenThreads(visit).filter(
    ({ filedOn, isDeleted, messages }) => !isDeleted && (filedOn.includes(_id) || messages.some(isWithThem)),
  );
}
