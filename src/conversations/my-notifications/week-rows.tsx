import { useChooser } from "@/screen-kit/choosing/chooser";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useAction } from "@/screen-kit/use-action";
import { HOURS, hourWords } from "@/screen-kit/words";
import { changeRings, type RingSwitches } from "./ring-changes";

const DAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"];

/** The call that reads out the week, where the business has it. */
export function WeekRows({ settings: { recap }, change, saving }: RingSwitches) {
  const choose = useChooser();
  const { run: pickRecap } = useAction(async () => {
    const options = DAYS.map((label, day) => ({ key: String(day), label }));
    const day = await choose({ title: "Which day", search: false, options });
    const hour = day !== null && (await choose({ title: "What time", options: HOURS }));
    if (day !== null && hour) await changeRings({ recap: { day: Number(day), hour: Number(hour) } });
  });
  if (!recap) return null;
  const time = `${DAYS[recap.day] ?? ""} at ${hourWords(recap.hour)}`;
  return (
    <Rows>
      <SwitchRow
        whole
        title="Send me the week"
        subtitle={recap.on ? `${time}: what went well, what didn't, what's next` : "Off"}
        on={recap.on}
        disabled={saving}
        onChange={(on) => change({ recap: { on } })}
      />
      {recap.on && <Row whole title="When" subtitle={time} onPress={pickRecap} />}
    </Rows>
  );
}
