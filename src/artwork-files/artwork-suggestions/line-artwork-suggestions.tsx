import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { Button } from "@/screen-kit/button";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { canLook, look, useSuggestionActions } from "./entry-actions";
import { IncomingRow } from "./incoming-row";
import { buttonWords, isForLine, isUsable } from "./suggestion-words";
import { useIncoming } from "./use-incoming";

interface LineArtworkSuggestionsProps {
  jobId: string;
  lineId: string;
}

/** Artwork that came in by e-mail and looks like this line's; nothing when there is none. */
export function LineArtworkSuggestions({ jobId, lineId }: LineArtworkSuggestionsProps) {
  const entries = useIncoming(jobId).filter((entry) => isForLine(entry, lineId));
  const { take, dismiss, download } = useSuggestionActions(jobId);
  const [used, setUsed] = useState<string>();
  // One at a time: what is done with one may change what the others look like.
  const { run, busy } = useAction(async (entry: ArtworkSuggestion, isWanted: boolean) => {
    setUsed(isWanted ? entry.key : undefined);
    if (!isWanted) await dismiss(entry);
    else if (entry.kind === "link") await download(entry);
    else await take([entry]);
  });
  usePushesOn(entries.length > 0);
  if (!entries.length) return null;
  return (
    <Section title="Artwork that came in" note="Came in for this line. Nothing is on it until you use it.">
      <Rows>
        {entries.map((entry) => (
          <View key={entry.key}>
            <IncomingRow onItsLine entry={entry} onPress={canLook(entry) ? () => look(entry) : undefined} />
            <View style={styles.buttons}>
              {isUsable(entry) && (
                <Button
                  size="sm"
                  label={buttonWords(entry, true)}
                  busy={busy && used === entry.key}
                  disabled={busy}
                  onPress={() => run(entry, true)}
                />
              )}
              <Button size="sm" kind="soft" label="Not artwork" disabled={busy} onPress={() => run(entry, false)} />
            </View>
          </View>
        ))}
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: space.sm,
    paddingHorizontal: parts.row.paddingHorizontal,
    paddingBottom: parts.row.paddingVertical,
  },
});
