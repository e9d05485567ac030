import { useRpc } from "@/app-frame/reading/use-rpc";
import { openThread } from "@/contacts-mail/open-thread";
import type { NeedsReplyEntry } from "@/records/home-reports";
import { Row } from "@/screen-kit/row";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { openBarScreen } from "./open-bar-screen";
import { WidgetCard } from "./widget-card";
import { useHandOver } from "./widget-fit";
import { WidgetRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

const open = () => openBarScreen("inbox");

/** The e-mails that wait for the user. */
export function RepliesWidget() {
  const read = useRpc("feed:needsReply", { limit: 6 });
  return (
    <WidgetCard widget="replies" onOpen={open}>
      <WidgetRead read={read}>
        {(entries) =>
          entries.length ? (
            <WidgetRows
              list={entries}
              max={5}
              render={(entry) => <ReplyRow key={entry._id} entry={entry} />}
              onMore={open}
            />
          ) : (
            <Quiet words="Nothing waiting on a reply." />
          )
        }
      </WidgetRead>
    </WidgetCard>
  );
}

function ReplyRow({ entry }: { entry: NeedsReplyEntry }) {
  const { _id, subject, fromName, from, summary, at } = entry;
  return (
    <Row
      title={subject?.trim() || "No subject"}
      subtitle={fromName || from || summary}
      detail={when(at, useNow())}
      chevron={false}
      onPress={() => openThread(_id)}
      {...useHandOver()}
    />
  );
}
