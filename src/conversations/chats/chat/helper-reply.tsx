import { StyleSheet, Text, View } from "react-native";
import { MoneyCard } from "@/conversations/messages/money-card";
import { ReplyText } from "@/conversations/messages/reply-text";
import type { HelperItem } from "@/records/chats";
import { font, space, useTheme } from "@/screen-kit/theme";
import { MakingPicture, PictureView } from "./picture";
import { type ChatPicture, piecesOf, type ReplyPiece } from "./reply-pieces";

interface HelperReplyProps {
  item: HelperItem;
  onPicture: (picture: ChatPicture) => void;
}

/** One turn of the assistant. */
export function HelperReply({ item, onPicture }: HelperReplyProps) {
  const theme = useTheme();
  const pieces = piecesOf(item);
  if (!pieces.length && !item.failed) return null;
  return (
    <View style={styles.entry}>
      <View style={styles.reply}>
        <Text style={[font.caption, { color: theme.muted }]}>Zovri</Text>
        {pieces.map((piece, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pieces only join at the end
          <Piece key={index} piece={piece} onPicture={onPicture} />
        ))}
        {!!item.failed && <Text style={[font.callout, { color: theme.danger }]}>{item.failed}</Text>}
      </View>
    </View>
  );
}

function Piece({ piece, onPicture }: { piece: ReplyPiece; onPicture: HelperReplyProps["onPicture"] }) {
  const theme = useTheme();
  switch (piece.type) {
    case "text":
      return <ReplyText text={piece.text} />;
    case "money":
      return <MoneyCard jobId={piece.jobId} />;
    case "picture":
      return <PictureView picture={piece.picture} onPress={onPicture} />;
    case "making":
      return <MakingPicture shape={piece.shape} />;
    case "steps":
      return <Text style={[font.footnote, { color: theme.muted }]}>{piece.words}</Text>;
  }
}

const styles = StyleSheet.create({
  entry: { paddingHorizontal: space.lg, paddingVertical: 6 },
  reply: { alignSelf: "flex-start", maxWidth: "95%", gap: space.sm },
});
