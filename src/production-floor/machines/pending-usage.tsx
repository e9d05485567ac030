import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { confirm } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useToday } from "@/screen-kit/use-now";
import { amountWords, dayInSentence, type UsageDay, type UsageThing, usageDays, whereUsed } from "./machine-usage";

/** What the machines have used, for somebody to check and to count off stock. */
export function PendingUsage() {
  const theme = useTheme();
  const now = useToday();
  const { data } = useRpc("equipment:pendingUsage", {}, { refetchInterval: 60_000 });
  const [result, setResult] = useState<string>();

  const counting = useAction(async (ids: string[], label: string, body: string) => {
    const isSure = await confirm(`Count ${dayInSentence(label)} off stock?`, body, "Count it", false);
    if (!isSure) return;
    const answer = await save("equipment:confirmUsage", { ids }).catch(isItStillOpen(() => doTheyWait(ids)));
    const counted = answer.counted ?? ids.length;
    setResult(`${label}: counted ${counted} ${counted === 1 ? "entry" : "entries"} off stock`);
  });
  const leavingOut = useAction(async ({ name, ids }: UsageThing) => {
    const isSure = await confirm(
      `Don't count this ${name}?`,
      "It stays in the machine's log but is never taken off stock. Use it for test prints and jobs run twice by mistake.",
      "Don't count it",
    );
    if (!isSure) return;
    // What a colleague has counted meanwhile is off stock already.
    await checkAsSeen(doTheyWait(ids), (theyDo) => theyDo, `${name} has been counted or left out meanwhile.`);
    await save("equipment:dismissUsage", { ids }).catch(isItStillOpen(() => doTheyWait(ids)));
    setResult(`${name} won't be counted`);
  });

  const days = data && !data.autoCount && data.mayConfirm ? usageDays(data.rows, now) : [];
  const muted = [font.subhead, { color: theme.muted }];
  return (
    <>
      {days.length > 0 && (
        <Card style={styles.card}>
          <Text accessibilityRole="header" style={[parts.sectionHeading, { color: theme.text }]}>
            What the equipment used
          </Text>
          <Text style={muted}>
            Check each day looks right, then count it off stock and onto the jobs. Tap × on a test print so it isn't
            counted.
          </Text>
          {days.map((day) => (
            <DayOfUse
              key={day.key}
              day={day}
              counting={counting.busy}
              leavingOut={leavingOut.busy}
              onCount={() =>
                counting.run(
                  day.ids,
                  day.label,
                  `What's listed for ${dayInSentence(day.label)} comes off stock and onto the jobs it was for.`,
                )
              }
              onLeaveOut={leavingOut.run}
            />
          ))}
          {days.length > 1 && (
            <Button
              label="Confirm all"
              busy={counting.busy}
              onPress={() =>
                counting.run(
                  days.flatMap(({ ids }) => ids),
                  "Everything",
                  "Every day listed comes off stock and onto the jobs it was for.",
                )
              }
            />
          )}
        </Card>
      )}
      {result && (
        <Announced>
          <Text style={[muted, styles.result]}>{result}</Text>
        </Announced>
      )}
    </>
  );
}

/** Whether nothing has become of any of these: what isn't matched to stock goes on waiting after a count. */
async function doTheyWait(ids: readonly string[]): Promise<boolean> {
  const { rows } = await readNow("equipment:pendingUsage");
  return ids.every((id) => rows.some(({ _id }) => _id === id));
}

interface DayOfUseProps {
  day: UsageDay;
  counting: boolean;
  leavingOut: boolean;
  onCount: () => void;
  onLeaveOut: (thing: UsageThing) => void;
}

function DayOfUse({ day: { label, things }, counting, leavingOut, onCount, onLeaveOut }: DayOfUseProps) {
  const theme = useTheme();
  return (
    <View style={styles.day}>
      <Text style={[font.caption, styles.label, { color: theme.muted }]}>{label}</Text>
      {things.map((thing) => (
        <View key={`${thing.unit} ${thing.name}`} style={styles.thing}>
          <View style={styles.words}>
            <Text style={[font.callout, { color: theme.text }]}>
              <Text style={styles.bold}>{amountWords(thing.qty, thing.unit)}</Text> {thing.name}
            </Text>
            <Text style={[font.footnote, { color: theme.muted }]}>{whereUsed(thing)}</Text>
            {!thing.linked && (
              <Text style={[font.footnote, { color: theme.warning }]}>
                Not matched to your stock yet: say which on the website, under Equipment.
              </Text>
            )}
          </View>
          <TapArea
            accessibilityLabel={`Don't count ${thing.name}`}
            disabled={leavingOut}
            onPress={() => onLeaveOut(thing)}
            style={styles.leaveOut}
          >
            <Icon name="close" size={22} color={theme.muted} />
          </TapArea>
        </View>
      ))}
      <Button label={`Confirm ${dayInSentence(label)}`} kind="secondary" busy={counting} onPress={onCount} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  day: { gap: space.sm },
  label: { fontWeight: "700", letterSpacing: 0.6, textTransform: "uppercase" },
  thing: { flexDirection: "row", alignItems: "center", gap: space.sm },
  words: { flex: 1 },
  bold: { fontWeight: "700" },
  leaveOut: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  result: { textAlign: "center" },
});
