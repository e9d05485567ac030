/*
 * Draws a coloured box that tells what sets a script off: a heading with an icon, the particulars
 * below it and sometimes a line of help. `runsWhen` steers it twice: `triggerLook` turns it into
 * icon, tone and heading, and the switch in `Started` picks the words or chips. The colour worked
 * out from the tone is handed down, so border, icon, heading and filled chips match. Nothing here
 * keeps state or answers a press.
 */
import { StyleSheet, Text, View } from "react-native";
import {
  HOUR_UNLESS_SAID,
  SCRIPT_DAYS,
  SCRIPT_STAGES,
  type Script,
  type ScriptPlaceInOrder,
  STAGE_UNLESS_SAID,
} from "@/records/scripts";
import { Icon } from "@/screen-kit/icon";
import { font, radius, space, toneColours, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { hourWords, RUNS_WHEN_CHOICES } from "../script-words";
import { triggerLook } from "./looks";

interface ScriptTriggerViewProps {
  script: Pick<Script, "runsWhen" | "detail" | "name">;
  /** Where a print-file script stands among those that are tried: null for one that isn't, left out when it is about a run. */
  place?: ScriptPlaceInOrder | null;
  /** Of a run that nothing has set off but the user. */
  dimmed?: boolean;
}

/** Says what starts a script. */
export function ScriptTriggerView({ script, place, dimmed = false }: ScriptTriggerViewProps) {
  const theme = useTheme();
  const { icon, tone, heading } = triggerLook(script.runsWhen);
  const { fg, bg } = toneColours(theme, tone);
  // Stays undefined for a kind that the choices don't list, and the line of help is then left out.
  const help = RUNS_WHEN_CHOICES.find(({ value }) => value === script.runsWhen)?.help;
  return (
    <View style={[styles.box, { borderColor: fg, backgroundColor: bg }, dimmed && styles.dimmed]}>
      <View style={styles.head}>
        <Icon name={icon} size={18} color={fg} />
        <Text style={[font.footnote, styles.heading, { color: fg }]}>{heading}</Text>
      </View>
      <Started script={script} place={place} colour={fg} />
      {script.runsWhen !== "timetable" && !!help && <Text style={[font.footnote, { color: theme.muted }]}>{help}</Text>}
    </View>
  );
}

/**
 * Null and a place without a position both read as switched off; `{ at: 2, of: 5 }` gives "tried 2
 * of 5".
 */
const triedWords = (place: ScriptPlaceInOrder | null) =>
  place?.at ? `tried ${place.at} of ${place.of}` : "switched off: not tried";

type StartedProps = Pick<ScriptTriggerViewProps, "script" | "place"> & { colour: string };

function Started({ script: { runsWhen, detail, name }, place, colour }: StartedProps) {
  const theme = useTheme();
  const words = [font.subhead, { color: theme.text }];
  // `?? {}` covers a `detail` that is null or missing, the defaults a field that is missing within
  // it. A timetable without days therefore fills no chip, but still names an hour.
  const { stage = STAGE_UNLESS_SAID, days = [], hour = HOUR_UNLESS_SAID } = detail ?? {};
  switch (runsWhen) {
    // Compared with undefined, not tested for truth, because null has something to say here: the
    // script is switched off. Only a `place` that was left out drops the second part.
    case "print_file":
      return (
        <Text style={words}>{joined(["For each line's print file", place !== undefined && triedWords(place)])}</Text>
      );
    case "artwork":
      return <Text style={words}>Each time artwork is added to a line</Text>;
    case "stage":
      return (
        <View style={styles.line}>
          {SCRIPT_STAGES.map(({ key, label }) => (
            <Setting key={key} label={label} filled={key === stage} colour={colour} />
          ))}
        </View>
      );
    // Each day is drawn and the chosen ones are filled. The label is cut from the day's key, so
    // "monday" would show as "Mo".
    case "timetable":
      return (
        <>
          <View style={styles.line}>
            {SCRIPT_DAYS.map((day) => (
              <Setting
                key={day}
                label={day.charAt(0).toUpperCase() + day.charAt(1)}
                filled={days.includes(day)}
                colour={colour}
              />
            ))}
          </View>
          <Text style={words}>{`at ${hourWords(hour)} on the workshop's clock`}</Text>
        </>
      );
    // Takes the kinds that are started by hand, and any kind added later without a case of its
    // own. The chip bears the same icon as the buttons in `ScriptButtons`.
    default:
      return (
        <View style={styles.line}>
          <View style={[styles.chip, styles.line, { borderColor: theme.border, backgroundColor: theme.card }]}>
            <Icon name="flash-outline" size={14} color={theme.primary} />
            <Text style={[font.subhead, styles.name, { color: theme.text }]}>{name}</Text>
          </View>
          <Text style={words}>{runsWhen === "line" ? "beside each line's artwork" : "on a job's Items"}</Text>
        </View>
      );
  }
}

/** One of the stages or days that a script could start on. */
function Setting({ label, filled, colour }: { label: string; filled: boolean; colour: string }) {
  // On a filled chip the label changes to the card's colour, as its usual one would have to stand
  // on `colour`. `aria-selected` tells a screen reader what the fill tells the eye.
  const theme = useTheme();
  return (
    <View style={[styles.chip, { borderColor: filled ? colour : theme.border }, filled && { backgroundColor: colour }]}>
      <Text
        aria-selected={filled}
        style={[font.footnote, filled ? [styles.name, { color: theme.card }] : { color: theme.muted }]}
      >
        {label}
      </Text>
    </View>
  );
}

/**
 * `line` wraps, so that a row of stages or days can go on below on a narrow screen.
 */
const styles = StyleSheet.create({
  box: { gap: space.sm, padding: space.md, borderWidth: 2, borderRadius: radius.lg },
  dimmed: { opacity: 0.6 },
  head: { flexDirection: "row", alignItems: "center", gap: 6 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6 },
  heading: { flexShrink: 1, fontWeight: "700", textTransform: "uppercase" },
  chip: { paddingHorizontal: 9, paddingVertical: 4, borderWidth: 1, borderRadius: radius.pill },
  name: { flexShrink: 1, fontWeight: "700" },
});
