/*
 * Gives the pickers that change a script's trigger, stage, days and hour. Each builds its options
 * from the script on screen; after a choice, `run` reads the script again, lets the picker work
 * out the new `When` and saves it. Nothing is saved if the script is gone by then or the picker
 * gives back nothing.
 */
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import {
  HOUR_UNLESS_SAID,
  SCRIPT_DAYS,
  SCRIPT_STAGES,
  type Script,
  type ScriptDetail,
  type ScriptTrigger,
  STAGE_UNLESS_SAID,
} from "@/records/scripts";
import type { ChooserRequest } from "@/screen-kit/choosing/chooser";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { holds } from "@/screen-kit/saving/save-values";
import { DAY_NAMES, hourWords, RUNS_WHEN_CHOICES } from "../script-words";

const HOURS = Array.from({ length: 24 }, (_, hour) => hour);

/** Changes when a script runs. What a colleague has changed of it meanwhile stays. */
export function useChangeWhen({ _id: scriptId, runsWhen, detail = {} }: Script) {
  const pick = usePick("when it runs");
  // `picked` is the key of the chosen option, and `now` is the script as read after the choice.
  const run = (request: ChooserRequest, change: (picked: string, now: Script) => When | undefined) =>
    pick(request, async (picked) => {
      // The read has to come after the choice: the chooser may stay open for a while, and the save
      // sends name and summary too, so older ones would undo a colleague's edit.
      const now = await readNow("scripts:get", { scriptId });
      const when = now && change(picked, now);
      if (when) await saveWhen(now, when);
    });

  return {
    // `print_file` isn't offered, so a script that has it shows no option as current. The saved
    // detail goes along untouched.
    pickWhen: () =>
      run(
        {
          title: "When should it run?",
          options: RUNS_WHEN_CHOICES.filter(({ value }) => value !== "print_file").map(({ value, label, help }) => ({
            key: value,
            label,
            subtitle: help,
            current: value === runsWhen,
          })),
        },
        (picked, now) => ({ runsWhen: picked as ScriptTrigger, detail: now.detail }),
      ),

    // The detail sent holds the stage alone; days and hour are not carried over as in the other
    // pickers.
    pickStage: () =>
      run(
        {
          title: "When a job moves to…",
          options: SCRIPT_STAGES.map(({ key, label }) => ({
            key,
            label,
            current: key === (detail.stage ?? STAGE_UNLESS_SAID),
          })),
        },
        (stage) => ({ runsWhen: "stage", detail: { stage } }),
      ),

    pickDay: () =>
      run(
        {
          title: "Which days?",
          options: SCRIPT_DAYS.map((day) => {
            // What the screen shows also settles what a tap does: a day shown as on is taken off,
            // even if a colleague has changed it since.
            const isOn = detail.days?.includes(day) ?? false;
            return {
              key: day,
              label: DAY_NAMES[day],
              current: isOn,
              subtitle: isOn ? "On · tap to take off" : undefined,
            };
          }),
        },
        (picked, now) => withDay(picked, detail.days?.some((day) => day === picked) ?? false, now),
      ),

    // Keys are strings, so the hour goes out through `String` and comes back through `Number`.
    pickHour: () =>
      run(
        {
          title: "At what time?",
          options: HOURS.map((hour) => ({
            key: String(hour),
            label: hourWords(hour),
            current: hour === (detail.hour ?? HOUR_UNLESS_SAID),
          })),
        },
        (hour, now) => ({ runsWhen: "timetable", detail: { ...now.detail, hour: Number(hour) } }),
      ),
  };
}

interface When {
  runsWhen: ScriptTrigger;
  detail: ScriptDetail;
}

/**
 * After a rejected save only the trigger and detail are compared, since name and summary were sent
 * just as they were read.
 */
const saveWhen = ({ _id: scriptId, name, summary }: Script, when: When) =>
  save("scripts:save", { scriptId, name, summary, ...when }).catch(
    didItLand("scripts:get", { scriptId }, (now) => holds(now, when)),
  );

/** The timetable with a day taken off or added; nothing when it would be the last one. */
function withDay(picked: string, takesOff: boolean, now: Script): When | undefined {
  // The picked day leaves the fresh list before it may be added, so it can't be there twice. With
  // mon and wed saved, adding wed gives mon, wed again; taking it off gives mon.
  const others = (now.detail.days ?? []).filter((day) => day !== picked);
  // Filtering SCRIPT_DAYS turns the picked string into a real `ScriptDay` without a cast.
  const added = SCRIPT_DAYS.filter((day) => day === picked && !takesOff);
  const days = [...others, ...added];
  // Undefined makes `run` skip the save, so the last day stays on.
  return days.length ? { runsWhen: "timetable", detail: { ...now.detail, days } } : undefined;
}
