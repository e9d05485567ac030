import { StyleSheet, Text, View } from "react-native";
import { Said } from "@/conversations/messages/speech-bubble";
import type { ChatItem, PersonItem } from "@/records/chats";
import { personText } from "@/records/record-links";
import type { ChatFile } from "@/records/uploads";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { HelperReply } from "./helper-reply";

/** What the user has just sent, until the server gives it back. */
export interface PendingItem {
  kind: "pending";
  id: "pending";
  body: string;
}

interface ChatEntryProps {
  item: ChatItem | PendingItem;
  /** Several people write here, so each message has its author's name. */
  isShared: boolean;
  onFile: (file: ChatFile) => void;
}

export function ChatEntry({ item, isShared, onFile }: ChatEntryProps) {
  if (item.kind === "helper")
    return <HelperReply item={item} onPicture={(picture) => onFile({ ...picture, mimeType: "image/png" })} />;
  if (item.kind === "pending")
    return (
      <View style={styles.entry}>
        <Said mine>{personText(item.body)}</Said>
      </View>
    );
  return <Message item={item} isShared={isShared} onFile={onFile} />;
}

function Message({ item, isShared, onFile }: ChatEntryProps & { item: PersonItem }) {
  const theme = useTheme();
  const now = useNow();
  const { body = "", files = [], mine, authorName, at } = item;
  return (
    <View style={[styles.entry, mine ? styles.mine : styles.theirs]}>
      {isShared && !mine && !!authorName && <Text style={[font.caption, { color: theme.muted }]}>{authorName}</Text>}
      {!!body.trim() && <Said mine={mine}>{personText(body)}</Said>}
      {files.map((file) => (
        <FileChip key={file.fileId} file={file} onPress={() => onFile(file)} />
      ))}
      <Text style={[font.caption, { color: theme.muted }]}>{when(at, now)}</Text>
    </View>
  );
}

function FileChip({ file, onPress }: { file: ChatFile; onPress: () => void }) {
  const theme = useTheme();
  return (
    <TapBox
      accessibilityLabel={`${file.name}. Open, add to a job or use as artwork`}
      onPress={onPress}
      style={[styles.file, { borderColor: theme.border, backgroundColor: theme.card }]}
    >
      <Icon name="document-attach-outline" size={18} color={theme.primary} />
      <Text numberOfLines={1} style={[font.callout, styles.name, { color: theme.text }]}>
        {file.name}
      </Text>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  entry: { paddingHorizontal: space.lg, paddingVertical: 6, gap: space.xs },
  mine: { alignItems: "flex-end" },
  theirs: { alignItems: "flex-start", paddingRight: "15%" },
  file: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    minHeight: 44,
    maxWidth: "85%",
    paddingHorizontal: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  name: { flexShrink: 1 },
});
