/*
 * Lays out the tab from which the user calls Zovri, either plainly or with a ready-made question.
 * Both ways end in callZovri: the round button passes nothing, a question row passes its own text.
 * CallTab reads the settings and hands the resulting available flag down to Questions, so the
 * button and the rows are switched off together. Questions reads the recent calls by itself and
 * shows its rows before that answer is there.
 */
import { StyleSheet, Text, useColorScheme, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Hint } from "@/screen-kit/hint";
import { Icon } from "@/screen-kit/icon";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { CALL_GREEN } from "../../call-look/call-colours";
import { RoundButton } from "../../call-look/round-button";
import { monthOfCalls } from "../call-words";
import { callZovri } from "../call-zovri";
import { Caption } from "../caption";
import { PhonePage } from "../phone-page";
import { recentsOf } from "../recents";
import { ZovriFace } from "../zovri-face";
import { speedDials } from "./speed-dials";

/** Calls the assistant, with or without a question. */
export function CallTab() {
  const theme = useTheme();
  const isDark = useColorScheme() === "dark";
  // Undefined until the first answer. The button works meanwhile, but the month's line stays away,
  // because it needs settings.thisMonth as well as the flag.
  const { data: settings } = useRpc("companion:settings");
  // Until the answer is there a call may be tried: it says by itself what is wrong.
  const available = settings?.available ?? true;
  return (
    <PhonePage>
      <Page>
        <View style={styles.top}>
          <ZovriFace size={104} />
          <Text accessibilityRole="header" style={[styles.name, { color: theme.text }]}>
            Zovri
          </Text>
          <Text style={[font.callout, styles.words, { color: theme.muted }]}>
            {available
              ? "Ask where a job's up to, or tell it what to change. Hands-free, for the van or on site."
              : "Talking to Zovri isn't switched on for your business yet."}
          </Text>
          <RoundButton
            icon="call"
            label="Call"
            colour={CALL_GREEN}
            size={84}
            dark={isDark}
            disabled={!available}
            onPress={() => callZovri()}
          />
        </View>
        <Questions available={available} />
        {available && settings?.thisMonth && <Hint>{monthOfCalls(settings.thisMonth)}</Hint>}
      </Page>
    </PhonePage>
  );
}

/**
 * Rows are keyed by icon, which works because the questions have different icons. When the third
 * question changes, its icon changes too, so React mounts a new row for it.
 */
function Questions({ available }: { available: boolean }) {
  const theme = useTheme();
  const lines = useLines();
  // No rings are passed on below, since speedDials takes job names from calls alone. Before the
  // answer the empty list gives "What's slipping this week?"; a call whose first job is labelled
  // "Shed sign" turns that row into "Where's Shed sign up to?".
  const { data: calls } = useRpc("companion:recent", { limit: 40 });
  // One of the questions turns into another, once it is known which job the last calls were about.
  usePushesOn(!!calls);
  return (
    <View style={styles.questions}>
      <Caption words="Quick questions" />
      <Section>
        <Rows>
          {speedDials(recentsOf(calls ?? [], [])).map(({ ask, icon }) => (
            <TapBox
              key={icon}
              accessibilityLabel={`Call Zovri and ask: ${ask}`}
              disabled={!available}
              onPress={() => callZovri(ask)}
              style={[styles.question, !available && styles.off]}
            >
              <Icon name={icon} size={20} color={theme.muted} />
              <Text numberOfLines={lines(2)} style={[font.body, styles.ask, { color: theme.text }]}>
                {ask}
              </Text>
              <View style={styles.dial}>
                <Icon name="call" size={14} color="#FFFFFF" />
              </View>
            </TapBox>
          ))}
        </Rows>
      </Section>
      <Hint>Tap one and Zovri rings already asked. Nothing is sent or removed without you tapping Yes.</Hint>
    </View>
  );
}

/**
 * In question the shared row style is spread first, so the direction and alignment set after it
 * win. The ask text takes the free width, which pushes the green dial to the far edge; its radius
 * of 14 is half of 28, which makes it a circle.
 */
const styles = StyleSheet.create({
  top: { alignItems: "center", gap: space.md },
  name: { fontSize: 30, lineHeight: 36, fontWeight: "600" },
  words: { maxWidth: 300, marginBottom: space.sm, textAlign: "center" },
  questions: { gap: space.sm },
  question: { ...parts.row, flexDirection: "row", alignItems: "center" },
  off: { opacity: 0.4 },
  ask: { flex: 1 },
  dial: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: CALL_GREEN,
  },
});
