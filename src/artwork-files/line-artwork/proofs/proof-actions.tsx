import { StyleSheet, Text, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import type { ArtworkFile } from "@/records/line-files";
import { Button } from "@/screen-kit/button";
import { Hint } from "@/screen-kit/hint";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { LineArtworkView } from "../use-line-artwork";
import { approveProof, askForChanges } from "./answer-proof";
import { isSentBack } from "./proof-state";

interface ProofActionsProps {
  file: ArtworkFile;
  itemId: string;
  view: LineArtworkView;
}

/** What the customer said of a proof, and noting what they said by phone, by e-mail or in person. */
export function ProofActions({ file, itemId, view: { actions } }: ProofActionsProps) {
  const { text, danger } = useTheme();
  const { loaded, approveProofs } = useRole();
  const sentBack = isSentBack(file);
  const busy = actions.busy.includes(file._id);
  const approve = () => actions.run(file._id, () => approveProof(itemId, file));
  return (
    <>
      {sentBack && !!file.approvalNote && (
        <Text style={[font.subhead, { color: text }]}>
          <Text style={[styles.lead, { color: danger }]}>They asked: </Text>
          {file.approvalNote}
        </Text>
      )}
      {approveProofs && (
        <View style={styles.buttons}>
          {!file.approvedAt && <Button size="sm" label="Customer approved" busy={busy} onPress={approve} />}
          <Button
            size="sm"
            kind={file.approvedAt ? "plain" : "secondary"}
            label={sentBack ? "Change the note" : "Customer wants changes"}
            disabled={busy}
            onPress={() => askForChanges(itemId, file)}
          />
        </View>
      )}
      {loaded && !approveProofs && (
        <Hint>Only Production, an admin or the owner can approve print files or record the customer's changes.</Hint>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  lead: { fontWeight: "700" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
