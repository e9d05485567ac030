import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRef, useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { GuideRecord, GuideStep } from "@/records/guides";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { type FilmHandle, GuideFilm } from "./guide-film";
import { GuideWalk } from "./guide-walk";
import { beatOf, stepAt } from "./lit-step";
import { StepRow } from "./step-row";

type GuideParams = {
  slug: string;
  /** Where to begin. */
  step?: string;
};

/** One guide: its film or a walk to try, with the steps under it. */
export function Guide() {
  const { slug, step } = useLocalSearchParams<GuideParams>();
  const read = useRpc("guides:get", step ? { slug, step } : { slug }, { staleTime: 600_000 });
  const gone = (
    <Empty
      icon="help-circle-outline"
      title="This guide isn't there any more"
      body="It may have been renamed. Go back to Guides to find it."
    />
  );
  return (
    <Loaded read={read} gone={gone}>
      {(guide) => <OneGuide key={`${slug} ${step}`} guide={guide} wanted={guide.step || step} />}
    </Loaded>
  );
}

const MODES = [
  { key: "watch", label: "Watch" },
  { key: "try", label: "Try it" },
] as const;

const MODE_NOTES = {
  watch: "A short film, with the steps under it.",
  try: "Tap what's ringed, one thing at a time. Nothing in your Zovri changes.",
};

function OneGuide({ guide, wanted }: { guide: GuideRecord; wanted?: string }) {
  const theme = useTheme();
  const { title, intro, film, steps = [], tips = [], walk } = guide;
  const beats = walk?.beats ?? [];
  const canTry = beats.length > 0;
  const [mode, setMode] = useState<keyof typeof MODE_NOTES>(film || !canTry ? "watch" : "try");
  const [seconds, setSeconds] = useState<number>();
  const [tapped, setTapped] = useState(wanted);
  const [moved, setMoved] = useState<number>();
  const player = useRef<FilmHandle>(null);
  const { frameRef, scrollRef, rowRef, bringUp } = useOpeningStep();

  const isTrying = mode === "try";
  const position = moved ?? beatOf(beats, wanted) ?? 0;
  const lit = isTrying ? beats[position]?.step : (stepAt(steps, seconds) ?? tapped);
  const start = steps.find(({ id }) => id === wanted)?.at ?? 0;

  const plays = ({ at }: GuideStep) => !isTrying && !!film && typeof at === "number";
  const leadsOn = (step: GuideStep) => plays(step) || (isTrying && beatOf(beats, step.id) !== undefined);
  const goTo = (step: GuideStep) => {
    if (isTrying) return setMoved(beatOf(beats, step.id));
    setTapped(step.id);
    player.current?.seek(step.at ?? 0, true);
  };
  const stepsNote = film ? "Tap a step to play the film from there." : undefined;

  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <Stack.Screen options={{ title }} />
      {film && canTry && (
        <View style={styles.modes}>
          <SegmentedControl options={MODES} value={mode} onChange={setMode} />
          <Text style={[font.footnote, styles.centred, { color: theme.muted }]}>{MODE_NOTES[mode]}</Text>
        </View>
      )}
      {isTrying ? (
        <GuideWalk
          beats={beats}
          position={position}
          onMove={setMoved}
          onWatch={film ? () => setMode("watch") : undefined}
        />
      ) : (
        film && <GuideFilm ref={player} {...film} start={start} onTime={setSeconds} />
      )}
      <View ref={frameRef} collapsable={false} style={styles.screen}>
        <ScrollView ref={scrollRef} contentContainerStyle={parts.page}>
          <View style={styles.intro}>
            {!!intro && <Text style={[font.callout, { color: theme.muted }]}>{intro}</Text>}
            {!film && (
              <Text style={[font.callout, { color: theme.muted }]}>
                No film for this one yet: the steps below show how.
              </Text>
            )}
          </View>
          <Section title="Steps" note={isTrying ? "Tap a step to go to it." : stepsNote}>
            <Rows>
              {steps.map((step, index) => (
                <View
                  key={step.id}
                  collapsable={false}
                  ref={step.id === wanted ? rowRef : undefined}
                  onLayout={step.id === wanted ? bringUp : undefined}
                >
                  <StepRow
                    step={step}
                    number={index + 1}
                    lit={step.id === lit}
                    plays={plays(step)}
                    onPress={leadsOn(step) ? () => goTo(step) : undefined}
                  />
                </View>
              ))}
            </Rows>
          </Section>
          {tips.length > 0 && (
            <Section title="Tips">
              <Rows>
                {tips.map((tip) => (
                  <View key={tip} style={styles.tip}>
                    <Icon name="bulb-outline" size={20} color={theme.warning} />
                    <Text style={[font.callout, styles.words, { color: theme.text }]}>{tip}</Text>
                  </View>
                ))}
              </Rows>
            </Section>
          )}
        </ScrollView>
      </View>
    </View>
  );
}

/** Brings the step that the guide was opened at to the top, once it lies there. */
function useOpeningStep() {
  const frameRef = useRef<View>(null);
  const scrollRef = useRef<ScrollView>(null);
  const rowRef = useRef<View>(null);
  const isDone = useRef(false);
  const bringUp = () => {
    if (isDone.current) return;
    isDone.current = true;
    frameRef.current?.measureInWindow((_left, top) =>
      rowRef.current?.measureInWindow((_x, y) =>
        scrollRef.current?.scrollTo({ y: Math.max(0, y - top - space.sm), animated: true }),
      ),
    );
  };
  return { frameRef, scrollRef, rowRef, bringUp };
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  modes: { gap: space.xs, padding: space.md },
  centred: { textAlign: "center" },
  intro: { gap: space.sm, paddingHorizontal: space.xs },
  tip: { flexDirection: "row", gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.md },
  words: { flex: 1 },
});
