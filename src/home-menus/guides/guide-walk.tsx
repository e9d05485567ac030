import { useEffect, useState } from "react";
import { Animated, Easing, Pressable, StyleSheet, Text, View } from "react-native";
import type { WalkBeat } from "@/records/guides";
import { Button } from "@/screen-kit/button";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Icon } from "@/screen-kit/icon";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { FILM_RATIO } from "./guide-film";
import { hintOf, wantsTap } from "./walk-hints";
import { zoomedOn } from "./walk-zoom";

interface GuideWalkProps {
  beats: readonly WalkBeat[];
  position: number;
  onMove: (position: number) => void;
  onWatch?: () => void;
}

/** A walk through pictures of the app: the place to tap is ringed, and nothing of the user's is touched. */
export function GuideWalk({ beats, position, onMove, onWatch }: GuideWalkProps) {
  const theme = useTheme();
  /** The beat whose hint somebody needs who tapped beside the ring. */
  const [marked, setMarked] = useState<number>();
  const count = beats.length;
  const hasEnded = position >= count;
  const beat = beats[Math.min(position, count - 1)];
  if (!beat) return null;
  const asks = !hasEnded && wantsTap(beat);
  const next = () => onMove(position + 1);
  return (
    <View>
      {/* The next pictures are fetched while this one is looked at. */}
      {beats
        .slice(position + 1, position + 3)
        .flatMap(({ shot }) => shot ?? [])
        .map((shot) => (
          <AuthImage key={shot} uri={sourceUrl({ path: shot })} style={styles.ahead} />
        ))}
      <Shot beat={beat} hasEnded={hasEnded} onRing={next} onBeside={asks ? () => setMarked(position) : undefined} />
      <View style={styles.words}>
        {hasEnded ? (
          <>
            <Text style={[font.headline, { color: theme.text }]}>That's all of it</Text>
            <Text style={[font.callout, { color: theme.muted }]}>
              Now try it on your own work, or go through it again.
            </Text>
            <View style={styles.line}>
              {onWatch && <Button label="Watch the film" icon="play" size="sm" onPress={onWatch} />}
              <Button label="Again" icon="refresh" size="sm" kind="soft" onPress={() => onMove(0)} />
            </View>
          </>
        ) : (
          <Text style={[font.callout, { color: theme.text }]}>{beat.words}</Text>
        )}
        {asks && (
          <View style={styles.line}>
            <Icon name="finger-print-outline" size={17} color={marked === position ? theme.primary : theme.muted} />
            <Text
              style={[
                font.subhead,
                styles.hint,
                marked === position ? [styles.marked, { color: theme.primary }] : { color: theme.muted },
              ]}
            >
              {hintOf(beat)}
            </Text>
          </View>
        )}
        <View style={styles.line}>
          <Button
            label="Back"
            icon="arrow-back"
            kind="plain"
            size="sm"
            disabled={position === 0}
            onPress={() => onMove(Math.max(0, Math.min(position, count) - 1))}
          />
          <View style={styles.bar}>
            <ProgressBar percent={(100 * Math.min(position, count)) / count} height={4} />
          </View>
          <Text style={[font.footnote, equalDigits, { color: theme.muted }]}>
            {`${Math.min(position + 1, count)} of ${count}`}
          </Text>
          {!hasEnded && (
            <Button label={asks ? "Skip" : "Next"} kind={asks ? "plain" : "primary"} size="sm" onPress={next} />
          )}
        </View>
      </View>
    </View>
  );
}

interface ShotProps {
  beat: WalkBeat;
  hasEnded: boolean;
  onRing: () => void;
  /** A tap on the rest of the picture. */
  onBeside?: () => void;
}

function Shot({ beat, hasEnded, onRing, onBeside }: ShotProps) {
  const theme = useTheme();
  const [width, setWidth] = useState(0);
  const { shot, box, action } = beat;
  const ringed = hasEnded ? undefined : box;
  return (
    <Pressable
      accessible={false}
      onPress={onBeside}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.frame, { backgroundColor: theme.input }]}
    >
      <View style={[styles.full, ringed && { transform: zoomedOn(ringed, width, width / FILM_RATIO) }]}>
        {shot && (
          <AuthImage
            key={shot}
            uri={sourceUrl({ path: shot })}
            contentFit="cover"
            transition={150}
            style={styles.full}
          />
        )}
        {ringed && <Ring box={ringed} pulses={wantsTap(beat)} label={action || "Next"} onPress={onRing} />}
      </View>
    </Pressable>
  );
}

interface RingProps {
  box: NonNullable<WalkBeat["box"]>;
  pulses: boolean;
  label: string;
  onPress: () => void;
}

const percent = (part: number) => `${part * 100}%` as const;

function Ring({ box: [x, y, w, h], pulses, label, onPress }: RingProps) {
  const { primary } = useTheme();
  const pulse = usePulse();
  const place = {
    left: percent(x - 0.004),
    top: percent(y - 0.006),
    width: percent(w + 0.008),
    height: percent(h + 0.012),
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={8}
      onPress={onPress}
      style={[styles.ring, place]}
    >
      <View style={[styles.full, styles.edge, { borderColor: primary, borderWidth: pulses ? 1.5 : 1 }]} />
      {pulses && (
        <Animated.View
          style={[
            styles.full,
            styles.edge,
            { borderColor: primary, borderWidth: 1.5 },
            {
              opacity: pulse.interpolate({ inputRange: [0, 1], outputRange: [0.9, 0] }),
              transform: [{ scale: pulse.interpolate({ inputRange: [0, 1], outputRange: [1, 1.25] }) }],
            },
          ]}
        />
      )}
    </Pressable>
  );
}

function usePulse(): Animated.Value {
  const [pulse] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timing = { toValue: 1, duration: 1400, easing: Easing.out(Easing.ease), useNativeDriver: true };
    const beating = Animated.loop(Animated.timing(pulse, timing));
    beating.start();
    return () => beating.stop();
  }, [pulse]);
  return pulse;
}

const styles = StyleSheet.create({
  frame: { width: "100%", aspectRatio: FILM_RATIO, overflow: "hidden" },
  full: { position: "absolute", left: 0, right: 0, top: 0, bottom: 0 },
  ahead: { position: "absolute", width: 1, height: 1, opacity: 0 },
  ring: { position: "absolute" },
  edge: { borderRadius: radius.sm },
  words: { gap: space.sm, paddingHorizontal: space.lg, paddingTop: space.md },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
  hint: { flexShrink: 1 },
  marked: { fontWeight: "700" },
  bar: { flex: 1, minWidth: 40 },
});
