/*
 * Lists up to five people of a conversation, those from outside first, each with a tap through to
 * their contact and at most one button to reach them. The conversation holds only part of what is
 * known, so each row reads the contact itself for a phone number, and for an address where that is
 * missing.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { str } from "@/records/attributes";
import type { ThreadPerson } from "@/records/mail";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { joined } from "@/words/joined";
import { peopleToShow } from "./thread-facts";

/** Who is on a conversation, and how to reach them. */
export function ThreadPeople({ people }: { people?: ThreadPerson[] }) {
  const shown = peopleToShow(people);
  // No section at all, rather than a title over nothing.
  if (!shown.length) return null;
  return (
    <Section title="On this email">
      <Rows>
        {shown.map((person) => (
          <PersonRow key={person._id} person={person} />
        ))}
      </Rows>
    </Section>
  );
}

const FIVE_MINUTES = 300_000;

function PersonRow({ person: { _id, name, isInternal, ...person } }: { person: ThreadPerson }) {
  // Until this has come, contact is undefined. The row shows at once with what the conversation
  // knew, and its e-mail button turns into a call button if a phone number arrives.
  const contact = useRpc("entities:get", { entityId: _id }, { staleTime: FIVE_MINUTES }).data;
  const email = person.email || contact?.email;
  const phone = contact?.phone || str(contact?.attributes?.mobile);
  return (
    <Row
      title={name}
      subtitle={joined([email, isInternal && "Your team"])}
      right={
        phone ? (
          <ReachButton kind="call" to={phone} who={name} />
        ) : (
          email && <ReachButton kind="email" to={email} who={name} />
        )
      }
      chevron={false}
      onPress={() => openScreen("/contacts/[id]", { id: _id })}
    />
  );
}
