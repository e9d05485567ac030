import { StyleSheet, View } from "react-native";
import { openWebsite } from "@/app-frame/opening/open-website";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { MailConnection } from "@/records/mail";
import { Button } from "@/screen-kit/button";
import { Empty } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { hasMail } from "./connected-mail";
import type { Showing } from "./showing";

interface EmptyInboxProps extends Showing {
  /** The business's accounts, for the user's own inbox. */
  connections?: MailConnection[];
  /** Goes to the shared inbox; left out where there is none. */
  onShared?: () => void;
}

/** Says why no conversations show. */
export function EmptyInbox({ filter, search, connections, onShared }: EmptyInboxProps) {
  const me = useRpc("me:get").data;
  if (!search && filter === "any" && me && connections && !hasMail(me, connections))
    return (
      <Empty
        icon="mail-unread-outline"
        title="Connect your email"
        body="This is your own email, and you haven't connected a mailbox yet. Connect your Outlook and your mail shows here, sorted onto jobs. Mail to the team's address is under Shared."
        action={
          <View style={styles.ways}>
            <Button
              label="Connect your Outlook"
              icon="open-outline"
              onPress={() => openWebsite("/app/settings/integrations")}
            />
            {onShared && <Button label="Open the Shared inbox" kind="secondary" onPress={onShared} />}
          </View>
        }
      />
    );
  if (filter === "deleted")
    return (
      <Empty
        icon="trash-outline"
        title={search ? "No deleted emails match that" : "No deleted emails"}
        body={search ? undefined : "Emails you delete wait here, so you can bring them back."}
      />
    );
  return (
    <Empty
      icon="mail-open-outline"
      title={search || filter !== "any" ? "No emails match that" : "Nothing here"}
      body={search ? undefined : filter === "any" ? "New emails land here as they arrive." : "Try All emails."}
    />
  );
}

const styles = StyleSheet.create({
  ways: { gap: space.sm, marginTop: space.sm, alignSelf: "stretch" },
});
