/*
 * Collects one to-do at a time: its words, who it is for, when it is due and which job it is
 * about. All of that lives in one kept draft, which the field, the pickers and the suggestions
 * change. Adding sends the draft as it stood at the press, then clears just those parts that
 * haven't changed since. useTyping follows the focus and the caret and works out which names fit;
 * taking one changes the draft and moves the caret behind the inserted name.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, Text, type TextInput, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useTeam } from "@/app-frame/use-team";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { Icon } from "@/screen-kit/icon";
import { useKept } from "@/screen-kit/saving/use-kept";
import { SoftChip } from "@/screen-kit/soft-chip";
import { TextAction } from "@/screen-kit/text-action";
import { TextBox } from "@/screen-kit/text-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useToday } from "@/screen-kit/use-now";
import { firstName } from "@/screen-kit/words";
import { withOrWithout } from "../picks";
import { namesFrom } from "../suggestions/names";
import type { NameSuggestion } from "../suggestions/suggest";
import { accept, suggest } from "../suggestions/suggest";
import { peopleWords, whenDue } from "../todo-words";
import { type TodoJob, useTodoPickers } from "../use-todo-pickers";
import { type Draft, EMPTY_DRAFT, givenTo, isForMeAlone, leftAfter, peopleOf, toSend, withSuggestion } from "./draft";
import { SuggestionChips } from "./suggestion-chips";
import { useAddTodo } from "./use-add-todo";

/**
 * Five minutes, in milliseconds.
 */
const NAMES_STAY_FRESH = 300_000;
const MOST_SUGGESTIONS = 6;
/** A tap on a suggestion takes the focus from the field first. */
const TAP_TAKES = 250;

/** Adds to-dos, one line each. With a job, they are all about that one. */
export function TodoAddLine({ job }: { job?: TodoJob }) {
  const theme = useTheme();
  // The effect below hangs on this: when the day changes or the screen goes away, its cleanup
  // empties a draft that has no words. A draft with words is kept whole.
  const today = useToday();
  const { team, me } = useTeam();
  // The key holds the job's id, so each job has a draft of its own, and the line without a job has
  // another.
  const [draft, setDraft] = useKept<Draft>(`to-do for ${job?.id ?? ""}`, EMPTY_DRAFT);
  // Merges into the latest draft rather than the one from this render, so a picker that answers
  // late doesn't undo what was typed meanwhile.
  const change = (members: Partial<Draft>) => setDraft((now) => ({ ...now, ...members }));
  // Whom and when something was for is forgotten without words: it would go with whatever is thought of next time.
  const forgetWithoutWords = useEffectEvent(() => setDraft((now) => (now.text.trim() ? now : EMPTY_DRAFT)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever comes back on another day may find the same screen
  useEffect(() => () => forgetWithoutWords(), [today]);
  const typing = useTyping(draft.text);
  const { addTodo, isOnItsWay, forget } = useAddTodo(job?.id);
  const { run: add } = useAction(async () => {
    // The field's return key calls this too and isn't held back by the disabled button, so empty
    // text and a second press are stopped here.
    if (!draft.text.trim() || isOnItsWay) return;
    // The draft is the one from the press and now is the latest, so words typed during the sending
    // survive. If adding doesn't succeed, the draft stays as it is. A job given from outside goes
    // before one in the draft.
    if (await addTodo(toSend(draft, me, job ?? draft.job))) setDraft((now) => leftAfter(now, draft));
  });
  const pick = useTodoPickers(!job);
  const { run: changePeople } = useAction(async () => {
    const userId = await pick.who(peopleOf(draft, me));
    // Starts from the people in the latest draft, not from those the picker was opened with.
    if (userId) setDraft((now) => ({ ...now, people: withOrWithout(peopleOf(now, me), userId, me) }));
  });
  const { run: changeDue } = useAction(async () => {
    const dueDay = await pick.when(draft.dueDay);
    // Only null leaves the date alone. An empty string is an answer as well, and takes the date
    // away.
    if (dueDay !== null) change({ dueDay });
  });
  const { run: changeJob } = useAction(async () => {
    const picked = await pick.job(draft.job?.id);
    // "none" takes the job off the to-do, while no answer at all keeps it.
    if (picked) change({ job: picked === "none" ? undefined : picked });
  });

  const take = (suggestion: NameSuggestion) => {
    // The new text and the new caret both come from this render's draft, so that they belong
    // together.
    setDraft(withSuggestion(draft, suggestion, me, !!job));
    typing.putCaret(accept(draft.text, suggestion).caret);
  };
  const people = peopleOf(draft, me);
  const hasText = !!draft.text.trim();
  // An offer is hidden once that person is among the people, however they got there, even while it
  // is still in the draft.
  const { offer } = draft;
  return (
    <Card>
      <View style={styles.line}>
        <Icon name="add" size={22} color={theme.muted} />
        <TextBox
          goesOn
          {...typing.field}
          accessibilityLabel="What needs doing"
          placeholder={job ? "Add a to-do for this job" : "What needs doing?"}
          returnKeyType="done"
          submitBehavior="submit"
          value={draft.text}
          onChangeText={(text) => {
            // Whoever begins anew may want to say the same again.
            if (!text.trim()) forget();
            change({ text });
            // Puts the caret at the end for now, so that suggestions fit the new text at once; the
            // field's own selection event then gives the exact place.
            typing.setCaret(text.length);
          }}
          onSubmitEditing={add}
          style={styles.field}
        />
        <Button
          label="Add"
          size="sm"
          kind={hasText ? "primary" : "soft"}
          disabled={!hasText}
          busy={isOnItsWay}
          onPress={add}
        />
      </View>
      <SuggestionChips list={typing.suggestions} onTake={take} />
      {offer && !people.includes(offer.userId) && (
        <View style={styles.offer}>
          <Text style={[font.subhead, { color: theme.text }]}>{`Give it to ${firstName(offer.name)}?`}</Text>
          <View style={styles.chips}>
            <Button
              label={`Give it to ${firstName(offer.name)}`}
              size="sm"
              kind="soft"
              onPress={() => setDraft(givenTo(draft, offer.userId, me))}
            />
            <TextAction
              label={isForMeAlone(draft, me) ? "Keep it mine" : "No"}
              onPress={() => change({ offer: undefined })}
            />
          </View>
        </View>
      )}
      <View style={styles.chips}>
        <SoftChip
          icon={people.length > 1 ? "people-outline" : "person-outline"}
          label={peopleWords(people, team, me)}
          onPress={changePeople}
        />
        <SoftChip
          icon="calendar-outline"
          label={whenDue(draft.dueDay, undefined, today) || "No date"}
          onPress={changeDue}
        />
        {!job && <SoftChip icon="folder-open-outline" label={draft.job?.name ?? "No job"} onPress={changeJob} />}
      </View>
    </Card>
  );
}

/** The field's focus and caret, and the names that fit what is typed there. */
function useTyping(text: string) {
  const input = useRef<TextInput>(null);
  // The timer that is to end the focus, held so that a return to the field can stop it.
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Turns true at the first focus and stays so. Until then null is passed in place of arguments,
  // and the names aren't asked for.
  const [wantsNames, setWantsNames] = useState(false);
  const [isFocused, setFocused] = useState(false);
  const [caret, setCaret] = useState(0);
  /** Where the caret is being put. The field has its own say again right after. */
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  const { data } = useRpc("todos:names", wantsNames ? {} : null, { staleTime: NAMES_STAY_FRESH });
  const names = namesFrom(data);

  return {
    suggestions: isFocused ? suggest(text, names, caret, MOST_SUGGESTIONS) : [],
    setCaret,
    // Moves the caret for the suggestions and for the field itself, then focuses the field again,
    // because a tap on a chip took the focus away. The forced selection is dropped in the next
    // timer turn; if it stayed, the caret would be held in one place while the user types.
    putCaret(index: number) {
      setCaret(index);
      setSelection({ start: index, end: index });
      setTimeout(setSelection, 0, undefined);
      input.current?.focus();
    },
    field: {
      ref: input,
      selection,
      // The end of a selection counts as the caret, also when several characters are selected.
      onSelectionChange: ({ nativeEvent }: { nativeEvent: { selection: { end: number } } }) =>
        setCaret(nativeEvent.selection.end),
      onFocus: () => {
        // Without this, coming back within 250 ms would still end in the late blur, and the
        // suggestions would vanish under a focused field.
        clearTimeout(leaving.current);
        setWantsNames(true);
        setFocused(true);
      },
      onBlur: () => {
        // The suggestions are shown only while this state says focused. Ending it at once would
        // remove the chip before its tap arrives, so it waits for TAP_TAKES.
        leaving.current = setTimeout(setFocused, TAP_TAKES, false);
      },
    },
  };
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    paddingVertical: space.sm,
    backgroundColor: "transparent",
    fontSize: 16,
    outlineStyle: "solid",
    outlineWidth: 0,
  },
  offer: { gap: space.sm },
  chips: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
});
