/*
 * Starts a trial run of a script and opens the screen of that run. What the script runs on decides
 * the form: a job or line script needs a place, so it gets a field to pick one, while a timetable
 * script starts without. The place in use is worked out on each render from the pick and the
 * latest list.
 */
import { useState } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Script, ScriptPlace, ScriptPlaceKind } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { joined } from "@/words/joined";
import { placeKind } from "../script-words";
import { useStartRun } from "../use-start-run";

/**
 * Keyed by every place kind, so a new kind won't compile until it has its words.
 */
const PLACE_WORDS: Record<ScriptPlaceKind, { label: string; none: string; title: string }> = {
  job: { label: "Job", none: "No jobs yet", title: "Try it on which job?" },
  line: { label: "Line", none: "No line has artwork yet", title: "Try it on which line?" },
};

/** Runs the script once to see what it would do. */
export function TryIt({ script: { _id: scriptId, runsWhen } }: { script: Script }) {
  const kind = placeKind(runsWhen);
  // A timetable script has no kind, so null goes in place of arguments.
  const { data: places = [] } = useRpc("scripts:places", kind ? { on: kind } : null);
  const [picked, setPicked] = useState<ScriptPlace>();
  // The pick is looked up again in the latest list, so a place that has dropped out isn't used.
  // With A and B listed, no pick gives A, and picking B gives B until it leaves the list. An empty
  // list gives undefined, which disables the button.
  const place = kind && (places.find(({ _id }) => _id === picked?._id) ?? places[0]);
  const start = useStartRun(scriptId);
  const leadOn = useLeadOn();
  const { run: tryIt, busy } = useAction(async () => {
    // A job's id goes as `projectId`, a line's as `itemId`. Without a place this is undefined, and
    // spreading that adds nothing.
    const on = place && (kind === "job" ? { projectId: place._id } : { itemId: place._id });
    const id = await start({ scriptId, trial: true, ...on });
    // The run's id is known only once `start` answers, so a start that throws opens nothing.
    leadOn(() => openScreen("/scripts/run", { id, scriptId }));
  });
  return (
    <Section
      title="Try it"
      note={`Runs it once${kind ? ` on a ${kind} you pick` : ""}. Nothing is changed or kept, and you can look at every step.`}
      plain
    >
      {kind && <PlaceField kind={kind} places={places} place={place || undefined} onPick={setPicked} />}
      <Button
        label="Try it"
        detail="Uses a few credits"
        icon="play-outline"
        disabled={!!kind && !place}
        busy={busy}
        onPress={tryIt}
      />
    </Section>
  );
}

interface PlaceFieldProps {
  kind: ScriptPlaceKind;
  places: ScriptPlace[];
  place?: ScriptPlace;
  onPick: (place?: ScriptPlace) => void;
}

function PlaceField({ kind, places, place, onPick }: PlaceFieldProps) {
  const choose = useChooser();
  const { label, none, title } = PLACE_WORDS[kind];
  const { run: pickPlace } = useAction(async () => {
    const id = await choose({
      title,
      options: places.map(({ _id, name, job }) => ({
        key: _id,
        label: name,
        subtitle: job,
        current: _id === place?._id,
      })),
      empty: `${none}.`,
    });
    // A null answer leaves the earlier pick as it was.
    if (id !== null) onPick(places.find(({ _id }) => _id === id));
  });
  return (
    <PickField label={label} value={place && joined([place.job, place.name])} placeholder={none} onPress={pickPlace} />
  );
}
