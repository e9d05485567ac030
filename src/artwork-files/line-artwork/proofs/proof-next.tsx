import { ActivityIndicator, StyleSheet, Text } from "react-native";
import type { ArtworkFile } from "@/records/line-files";
import { Callout } from "@/screen-kit/callout";
import { useUnlessRefused } from "@/screen-kit/loaded";
import { TextAction } from "@/screen-kit/text-action";
import { font, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import type { LineArtworkView } from "../use-line-artwork";
import { ProofActions } from "./proof-actions";
import { ToCheck } from "./to-check";

interface ProofNextProps {
  file: ArtworkFile;
  /** The line or part that it is on. */
  itemId: string;
  view: LineArtworkView;
}

/** What comes next for a print file: somebody's look at it, or what the customer says. */
export function ProofNext(props: ProofNextProps) {
  const { data: toCheck, errorUpdateCount, refetch } = useUnlessRefused(props.view.toCheck, []);
  const { text } = useTheme();
  const { run, busy } = useAction(() => refetch());
  if (toCheck)
    return toCheck.some(({ fileId }) => fileId === props.file._id) ? (
      <ToCheck {...props} />
    ) : (
      <ProofActions {...props} />
    );
  // Without knowing, the customer could be said to have approved what they have never seen.
  if (!errorUpdateCount) return <ActivityIndicator style={styles.waiting} />;
  return (
    <Callout tone="warning" actions={<TextAction label="Try again" busy={busy} onPress={run} />}>
      <Text style={[font.subhead, { color: text }]}>Couldn't load whether the customer has this one yet.</Text>
    </Callout>
  );
}

const styles = StyleSheet.create({
  waiting: { alignSelf: "flex-start", height: 36 },
});
