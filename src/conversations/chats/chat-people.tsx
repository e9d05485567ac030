import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { ActivityIndicator } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import type { ChatPerson } from "@/records/chats";
import { confirm, sayError } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { TickMark } from "@/screen-kit/tick-mark";
import { useAction } from "@/screen-kit/use-action";
import { nameOf } from "./chat-words";
import { saveChat } from "./save-chat";

/** Who is in a chat, and who could be. */
export function ChatPeople() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const chat = useRpc("chats:get", { conversationId: id });
  const staff = useRpc("chats:people");
  const { run: refresh, busy } = useAction(() => Promise.all([chat.refetch(), staff.refetch()]));
  return (
    <Loaded read={{ ...chat, refetch: refresh }} live>
      {({ people = [] }) => (
        <Loaded read={{ ...staff, refetch: refresh }} live>
          {(all) => (
            <Page onRefresh={refresh} refreshing={busy}>
              <Section
                title="People in this chat"
                note="Everyone ticked sees the whole chat. With others in, Zovri answers only when someone writes @Zovri."
              >
                <PeopleRows chatId={id} people={people} all={all} />
              </Section>
            </Page>
          )}
        </Loaded>
      )}
    </Loaded>
  );
}

interface PeopleRowsProps {
  chatId: string;
  people: ChatPerson[];
  all: ChatPerson[];
}

function PeopleRows({ chatId, people, all }: PeopleRowsProps) {
  const { role } = useRole();
  const [changing, setChanging] = useState<string>();
  // The user's own row leaves once it is known which it is.
  usePushesOn(!!role);
  const inChat = new Set(people.map(({ id }) => id));
  const everyone = [...people, ...all.filter(({ id }) => !inChat.has(id))];
  // Whoever is added or taken out stays where they are, so that the next tap lands on whom it was meant for.
  const [order] = useState(() => everyone.map(({ id }) => id));
  const indexOf = ({ id }: ChatPerson) => (order.includes(id) ? order.indexOf(id) : order.length);
  const others = everyone.filter(({ id }) => id !== role?.userId).sort((a, b) => indexOf(a) - indexOf(b));

  async function turn(person: ChatPerson, isIn: boolean): Promise<void> {
    const name = nameOf(person);
    if (
      isIn &&
      !(await confirm(`Take ${name} out?`, `${name} stops seeing this chat. You can add them again later.`, "Take out"))
    )
      return;
    setChanging(person.id);
    await (isIn
      ? saveChat("chats:removePerson", { conversationId: chatId, userId: person.id })
      : saveChat("chats:addPeople", { conversationId: chatId, userIds: [person.id] })
    )
      .catch(
        didItLand(
          "chats:get",
          { conversationId: chatId },
          ({ people: now }) => now.some(({ id }) => id === person.id) !== isIn,
        ),
      )
      .catch(sayError)
      .finally(() => setChanging(undefined));
  }

  if (!others.length)
    return (
      <Empty
        icon="people-outline"
        title="Nobody else on the team yet"
        body="Invite people to your business on the website (Settings → People), then add them here."
      />
    );
  return (
    <Rows>
      {others.map((person) => (
        <PersonRow
          key={person.id}
          person={person}
          isIn={inChat.has(person.id)}
          busy={changing === person.id}
          onPress={() => turn(person, inChat.has(person.id))}
        />
      ))}
    </Rows>
  );
}

interface PersonRowProps {
  person: ChatPerson;
  isIn: boolean;
  busy: boolean;
  onPress: () => void;
}

function PersonRow({ person, isIn, busy, onPress }: PersonRowProps) {
  const theme = useTheme();
  const { name, email, owner = false } = person;
  const colour = owner ? theme.faint : isIn ? theme.primary : theme.muted;
  return (
    <Row
      whole
      title={nameOf(person)}
      subtitle={owner ? "Started this chat" : name ? email : undefined}
      right={
        busy ? (
          <ActivityIndicator size="small" color={theme.primary} />
        ) : (
          <TickMark on={isIn} shape="square" color={colour} />
        )
      }
      rightLabel={isIn ? "In this chat" : "Not in this chat"}
      chevron={false}
      disabled={busy}
      onPress={owner ? undefined : onPress}
    />
  );
}
