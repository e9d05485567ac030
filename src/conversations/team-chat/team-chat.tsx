import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { TeamChannel, TeamJobChat } from "@/records/team-chat";
import { Badge } from "@/screen-kit/badge";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";

const AGAIN = { refetchInterval: 30_000 };

/** The staff's own chat: its channels, and the jobs that are being talked about. */
export function TeamChat() {
  const channels = useRpc("comments:teamChannels");
  const recent = useRpc("comments:teamRecentChats", { limit: 20 }, AGAIN);
  const unread = useRpc("comments:teamUnread", { channel: "general" }, AGAIN);
  const refresh = useRefresh(recent, [channels, unread]);
  return (
    <Loaded read={channels}>
      {(list) => (
        <Page {...refresh}>
          <Section title="Channels">
            <Rows>
              {list.map((channel) => (
                <ChannelRow key={channel._id} channel={channel} unread={unread.data ?? 0} />
              ))}
            </Rows>
          </Section>
          {recent.data && (
            <Section title="Job chats">
              <JobChats chats={recent.data} />
            </Section>
          )}
        </Page>
      )}
    </Loaded>
  );
}

function ChannelRow({ channel, unread }: { channel: TeamChannel; unread: number }) {
  const { name, description, kind, slug } = channel;
  const count = kind === "general" ? unread : 0;
  return (
    <Row
      whole
      title={`# ${name ?? slug}`}
      subtitle={description}
      right={count > 0 && <Badge count={count} />}
      rightLabel={unreadWords(count)}
      onPress={() => openScreen("/chat/room", { channel: slug })}
    />
  );
}

function JobChats({ chats }: { chats: TeamJobChat[] }) {
  const now = useNow();
  if (!chats.length)
    return (
      <Empty
        icon="chatbubbles-outline"
        title="No job chats yet"
        body="Open a job and tap Team chat to talk about it with the team."
      />
    );
  return (
    <Rows>
      {chats.map(({ jobId, code, name, at, unread = 0 }) => (
        <Row
          whole
          key={jobId}
          title={joined([code, name]) || "A job"}
          detail={when(at, now)}
          bold={unread > 0}
          right={unread > 0 && <Badge count={unread} />}
          rightLabel={unreadWords(unread)}
          onPress={() => openScreen("/chat/room", { jobId })}
        />
      ))}
    </Rows>
  );
}

const unreadWords = (count: number) => (count > 0 ? `${count} unread` : undefined);
