/*
 * Draws two kinds of row on a job's card: a value found in an e-mail, and a set of lines that
 * could be filled in. Settling a row hands act a key to hide, a write to send, and the words for
 * either outcome; act hides the row at once and shows it again when the write fails. Both rows
 * need the Feed's provider above them, because useFeedActions throws without it.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import type { FieldSuggestion, FillIn } from "@/records/job-suggestions";
import { Button } from "@/screen-kit/button";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { dismissField, dismissStep, takeField } from "../../job-suggestions/settle-suggestion";
import { rowKey, useFeedActions } from "../feed-actions";
import { CardRow } from "./card-row";
import { fillInDetail } from "./card-words";

const COULD_NOT_HIDE = "Couldn't hide that. Try again in a moment.";

/** A value that was read in an e-mail, for a field of the job. */
export function FieldRow({ jobId, suggestion }: { jobId: string; suggestion: FieldSuggestion }) {
  const { act } = useFeedActions();
  const { id, field = "", value = "", from, quote, excerpt } = suggestion;
  // A suggestion without a label is named after its field, so "site_address" reads "site address".
  const label = suggestion.label ?? field.replaceAll("_", " ");
  // Both buttons hide this one key. For id "f7" that is "field:f7", the same form that keysIn
  // builds for the server's cards.
  const hide = rowKey("field", id);
  const said = quote ?? excerpt;
  const mail = from ? `${from}'s email` : "An email";
  return (
    <CardRow
      icon="sparkles"
      color={GUESS_COLOUR}
      title={`${label}: ${value}`}
      detail={said ? `${mail} · “${said}”` : mail}
    >
      <Button
        label="Use this"
        kind="secondary"
        size="sm"
        onPress={() =>
          act({
            hide,
            send: () => takeField(jobId, id),
            done: `${label} saved on the job.`,
            failed: "Couldn't save that. Try again in a moment.",
          })
        }
      />
      <Button
        label="Not this"
        kind="plain"
        size="sm"
        onPress={() =>
          act({
            hide,
            send: () => dismissField(jobId, id),
            done: "Hidden. It won't be suggested again.",
            failed: COULD_NOT_HIDE,
          })
        }
      />
    </CardRow>
  );
}

/** Lines that could be filled in from products. */
export function FillInRow({ suggestion }: { suggestion: FillIn }) {
  const { act } = useFeedActions();
  // The id only builds the key to hide, while the job's own id is what the fill-in screen opens
  // with.
  const { id, jobId, title } = suggestion;
  return (
    <CardRow icon="sparkles" color={GUESS_COLOUR} title={title} detail={fillInDetail(suggestion)}>
      <Button label="Check them" kind="secondary" size="sm" onPress={() => openScreen("/jobs/fill-in", { jobId })} />
      <Button
        label="Not now"
        kind="plain"
        size="sm"
        onPress={() =>
          act({
            hide: rowKey("whole", id),
            // No undo is passed, so the message that follows has no Undo button.
            send: () => dismissStep(suggestion),
            done: "Hidden on this job. It asks again when another line could be filled in.",
            failed: COULD_NOT_HIDE,
          })
        }
      />
    </CardRow>
  );
}
