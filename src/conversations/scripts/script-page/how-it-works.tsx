/*
 * Shows a script's flow and trigger and, unless it is a starter, the rows that change when it
 * runs. The rows follow `runsWhen`: a stage script gets a stage row, a timetable script gets days
 * and time. Presses go to the pickers of `useChangeWhen`, which save by themselves.
 */
import {
  HOUR_UNLESS_SAID,
  SCRIPT_DAYS,
  SCRIPT_STAGES,
  type Script,
  type ScriptDay,
  STAGE_UNLESS_SAID,
} from "@/records/scripts";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { ScriptFlowView } from "../flow/script-flow";
import { ScriptTriggerView } from "../flow/script-trigger";
import { DAY_NAMES, hourWords } from "../script-words";
import { useChangeWhen } from "./use-change-when";

/**
 * Wednesday becomes "Wed". A day without a name would throw here, so the caller filters by
 * SCRIPT_DAYS first. The days keep the order they were saved in.
 */
const dayShort = (day: ScriptDay) => DAY_NAMES[day].slice(0, 3);

/** What the script does and when. */
export function HowItWorks({ script }: { script: Script }) {
  const { runsWhen, detail, flow, place, starter } = script;
  // The stage and hour defaults are the same ones the pickers mark as current, so a row and its
  // picker agree. Missing days leave that row's detail blank.
  const { stage = STAGE_UNLESS_SAID, days = [], hour = HOUR_UNLESS_SAID } = detail ?? {};
  const { pickWhen, pickStage, pickDay, pickHour } = useChangeWhen(script);
  return (
    <>
      <Section title="How it works" note="Read from the program, so it's always what the script does." plain>
        <ScriptFlowView
          flow={flow}
          isPrintFile={runsWhen === "print_file"}
          trigger={<ScriptTriggerView script={script} place={place ?? null} />}
        />
      </Section>
      {!starter && (
        <Section>
          <Rows>
            <Row title="Change when it runs" onPress={pickWhen} />
            {runsWhen === "stage" && (
              <Row
                title="Which stage"
                detail={SCRIPT_STAGES.find(({ key }) => key === stage)?.label}
                onPress={pickStage}
              />
            )}
            {runsWhen === "timetable" && (
              <Row
                title="Days"
                detail={days
                  .filter((day) => SCRIPT_DAYS.includes(day))
                  .map(dayShort)
                  .join(", ")}
                onPress={pickDay}
              />
            )}
            {runsWhen === "timetable" && <Row title="Time" detail={hourWords(hour)} onPress={pickHour} />}
          </Rows>
        </Section>
      )}
    </>
  );
}
