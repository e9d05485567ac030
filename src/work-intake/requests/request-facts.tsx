/*
 * Draws three sections of a request's page: who asks, what they ask for, and the mail it came
 * from. The components take the same request and keep no state, so what shows follows from its
 * fields alone. A section with nothing to say is left out, heading and all. The wording, order and
 * choice of facts come from request-words, while this code decides what can be tapped: a sender
 * with an id, a fact that is a web link, and a thread that the user may see.
 */
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { openThread } from "@/contacts-mail/open-thread";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { JobCandidate } from "@/records/job-candidates";
import { Fact } from "@/screen-kit/fact";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { inDigits } from "@/words/counted";
import { existingCustomer, factsInOrder, factValue, neededFact } from "./request-words";

interface Props {
  request: JobCandidate;
}

/** The customer, and the person who wrote. */
export function WhoAsks({ request }: Props) {
  const { status, companyId, companyName, contactId, contactName } = request;
  // An empty name counts as missing here, so the "From" heading doesn't stand over an empty list.
  if (!companyName && !contactName) return null;
  // Past work is mentioned just while the request is open. Once it is dismissed or converted, the
  // same company reads plain "Customer", even if its reasons still include "Existing customer".
  const isKnown = status === "open" && existingCustomer(request);
  return (
    <Section title="From">
      <Rows>
        {companyName && (
          <Sender
            id={companyId}
            name={companyName}
            icon="business-outline"
            what={isKnown ? "Customer · has had jobs with you" : "Customer"}
          />
        )}
        {contactName && contactName !== companyName && (
          <Sender id={contactId} name={contactName} icon="person-outline" what="Wrote in" />
        )}
      </Rows>
    </Section>
  );
}

interface SenderProps {
  /** Missing until they are among the contacts. */
  id?: string;
  name: string;
  icon: "business-outline" | "person-outline";
  what: string;
}

/**
 * The id decides two things together: without it the row says "not in your contacts yet" and has
 * no press handler, since there is no contact page to open. A sender named "Kim" without an id
 * reads "Wrote in · not in your contacts yet".
 */
const Sender = ({ id, name, icon, what }: SenderProps) => (
  <Row
    title={name}
    subtitle={id ? what : `${what} · not in your contacts yet`}
    left={<RowIcon icon={icon} />}
    onPress={id ? () => openScreen("/contacts/[id]", { id }) : undefined}
    whole
  />
);

/** The pieces of work, and what else the e-mails say about them. */
export function WhatTheyAskFor({ request }: Props) {
  const theme = useTheme();
  // A request may have no draft, and a draft may have no items or facts. Missing items become an
  // empty list here; missing facts stay undefined and become one in factsInOrder.
  const { items = [], facts } = request.draft ?? {};
  // Facts without a value and amounts of money are gone from this point on, so neither can reach
  // the section below. The filtering makes a new array, so the sort that follows doesn't reorder
  // the request's own facts.
  const inOrder = factsInOrder(facts);
  // What a pill says already isn't said again.
  const said = request.status === "open" ? neededFact(request, inOrder) : undefined;
  // The comparison is by identity, which works because neededFact returns an element of this same
  // array. With neededBy 2026-04-09, an open request leaves out the first matching date fact, say
  // an install_date of that day. Once it is no longer open, said is undefined and that fact is
  // listed with the others.
  const others = inOrder.filter((fact) => fact !== said);
  return (
    <>
      {items.length > 0 && (
        <Section
          title="What they're asking for"
          note="Read from the emails. Nothing is on a job until you make it one."
        >
          <Rows>
            {items.map(({ name, quantity, detail }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they have no ids, and two may say the same
              <View key={index} accessible style={styles.item}>
                <Text style={[font.body, equalDigits, styles.count, { color: theme.muted }]}>
                  {quantity ? `${inDigits(quantity)} ×` : ""}
                </Text>
                <View style={styles.words}>
                  <Text style={[font.body, { color: theme.text }]}>{name}</Text>
                  {!!detail && <FlowingText style={[font.subhead, { color: theme.muted }]}>{detail}</FlowingText>}
                </View>
              </View>
            ))}
          </Rows>
        </Section>
      )}
      {others.length > 0 && (
        <Section title="Details from the email">
          <Rows>
            {others.map((fact) => (
              <Fact
                key={`${fact.key} ${fact.value}`}
                label={fact.label ?? fact.key}
                value={factValue(fact)}
                onOpen={isWebLink(fact.value) ? () => openLink(fact.value) : undefined}
                opens="Open the link"
              />
            ))}
          </Rows>
        </Section>
      )}
    </>
  );
}

/** What the mail is about, and the way to it for those who may read it. */
export function FromMail({ request }: Props) {
  const theme = useTheme();
  // Visibility is withheld by an explicit false alone: when mailVisible is missing, the row that
  // opens the mail is shown. A missing messageCount reads as one e-mail.
  const { summary, threadIds = [], mailVisible, mailboxOwner, messageCount = 1 } = request;
  // The first thread is the one that opens, however many ids there are. An empty list gives
  // undefined, which hides both the row and the note about the mailbox.
  const [threadId] = threadIds;
  if (!summary && !threadId) return null;
  // Used just where the mail is withheld. An owner "Kim" gives "Kim's mailbox"; without a name it
  // reads "someone else's mailbox".
  const mailbox = mailboxOwner ? `${mailboxOwner}'s` : "someone else's";
  return (
    <Section title="The email">
      <Rows>
        {!!summary && (
          <Text selectable style={[font.callout, styles.text, { color: theme.text }]}>
            {summary}
          </Text>
        )}
        {threadId && mailVisible !== false && (
          <Row
            title={messageCount === 1 ? "Read the email" : `Read all ${messageCount} emails`}
            left={<RowIcon icon="mail-open-outline" />}
            onPress={() => openThread(threadId)}
          />
        )}
        {threadId && mailVisible === false && (
          <Text style={[font.callout, styles.text, { color: theme.muted }]}>
            {`It came into ${mailbox} mailbox, so the email itself stays theirs. Make it a job and Zovri reads its lines and files in for you.`}
          </Text>
        )}
      </Rows>
    </Section>
  );
}

/**
 * The count column has a minimum width and is aligned right, and an item without a quantity still
 * draws an empty text there. That keeps the names in line below each other until a count needs
 * more than the minimum.
 */
const styles = StyleSheet.create({
  item: { flexDirection: "row", gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.md },
  count: { minWidth: 44, textAlign: "right" },
  words: { flex: 1, gap: 1 },
  text: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
