import { ActivityIndicator } from "react-native";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm, sayUnder } from "@/screen-kit/dialogs";
import { Divider } from "@/screen-kit/divider";
import { Icon } from "@/screen-kit/icon";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useTheme } from "@/screen-kit/theme";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { canLook, look, useSuggestionActions } from "./entry-actions";
import { IncomingRow } from "./incoming-row";
import { allWords, entryChoices, entryName, isReady, matchingWords } from "./suggestion-words";
import { useIncoming } from "./use-incoming";
import { usePlaceMatchingArtwork } from "./use-place-matching-artwork";

interface JobArtworkSuggestionsProps {
  jobId: string;
}

/** Artwork that came in by e-mail, and the line that each file looks like; nothing when there is none. */
export function JobArtworkSuggestions({ jobId }: JobArtworkSuggestionsProps) {
  const entries = useIncoming(jobId);
  usePushesOn(entries.length > 0);
  return entries.length ? <CameIn jobId={jobId} entries={entries} /> : null;
}

function CameIn({ jobId, entries }: JobArtworkSuggestionsProps & { entries: ArtworkSuggestion[] }) {
  const { take } = useSuggestionActions(jobId);
  const ready = entries.filter(isReady);
  const matching = matchingWords(entries);
  const placeMatchingArtwork = usePlaceMatchingArtwork(jobId);
  const placeMatching = useAction(placeMatchingArtwork, sayUnder("Couldn't put the artwork on its lines"));
  const useAll = `Use all ${ready.length}`;
  const takeAll = useAction(async () => {
    const message = `Each goes on the line shown:\n\n${allWords(ready)}`;
    if (await confirm(`${useAll}?`, message, useAll, false)) await take(ready);
  });
  const note = entries.length === 1 ? "A file not on a line yet." : `${entries.length} files not on a line yet.`;
  return (
    <Section
      title={`Artwork that came in (${entries.length})`}
      note={`${note} Nothing goes on until you use it.`}
      fold="open"
      remember={`artwork-suggestions:${jobId}`}
      action={
        matching ? (
          <TextAction
            label={matching}
            icon="color-wand-outline"
            busy={placeMatching.busy}
            onPress={placeMatching.run}
          />
        ) : (
          ready.length > 1 && (
            <TextAction label={useAll} icon="sparkles-outline" busy={takeAll.busy} onPress={takeAll.run} />
          )
        )
      }
    >
      {matching && ready.length > 1 && (
        <>
          <Row
            title={useAll}
            subtitle="Each on the line shown beside it, sure or not"
            left={<RowIcon icon="sparkles-outline" color={GUESS_COLOUR} />}
            onPress={takeAll.run}
          />
          <Divider />
        </>
      )}
      <LongRows
        data={entries}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => <EntryWithMenu jobId={jobId} entry={item} />}
      />
    </Section>
  );
}

/** Each has its own menu, and what is done with one doesn't hold up the others. */
function EntryWithMenu({ jobId, entry }: { jobId: string; entry: ArtworkSuggestion }) {
  const { muted } = useTheme();
  const { take, dismiss, download } = useSuggestionActions(jobId);
  const choose = useChooser();
  const { run, busy } = useAction(async () => {
    const picked = await choose({ title: entryName(entry), options: entryChoices(entry, canLook(entry)) });
    if (picked === "look") look(entry);
    if (picked === "dismiss") await dismiss(entry);
    if (picked === "use") await (entry.kind === "link" ? download(entry) : take([entry]));
  });
  const end = busy ? (
    <ActivityIndicator size={20} color={muted} />
  ) : (
    <Icon name="ellipsis-horizontal" size={20} color={muted} />
  );
  return <IncomingRow entry={entry} end={end} onPress={run} />;
}
