import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { callsNative } from "@/app-frame/ringing/call-ringing";
import type { Ring } from "@/records/ring";
import { ringTitle, ringWords } from "@/records/ring-view";
import { Card } from "@/screen-kit/card";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { dayTime } from "@/screen-kit/words";
import { CALL_GREEN } from "../../call-look/call-colours";
import { CallPill } from "../call-pill";
import { deviceVoice } from "../call-voice";
import { askAboutRing } from "../call-words";
import { callZovri } from "../call-zovri";

/** One message, written out; the phone reads it again. */
export function VoicemailCard({ ring }: { ring: Ring }) {
  const theme = useTheme();
  const now = useNow();
  const { jobId } = ring;
  const words = ringWords(ring);
  return (
    <Card>
      <View style={styles.top}>
        <Text style={[font.headline, styles.who, { color: theme.text }]}>Zovri</Text>
        <Text style={[font.footnote, { color: theme.muted }]}>{dayTime(ring.at, now)}</Text>
      </View>
      <Text style={[styles.words, { color: theme.text }]}>{words || ringTitle(ring)}</Text>
      <View style={styles.pills}>
        {callsNative && !!words && <CallPill icon="play" label="Play" onPress={() => deviceVoice.say(words)} />}
        <CallPill icon="call" label="Call back" colour={CALL_GREEN} onPress={() => callZovri(askAboutRing(ring))} />
        {!!jobId && <CallPill icon="folder-open-outline" label="Open the job" onPress={() => openJob(jobId)} />}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: "row", alignItems: "baseline", gap: space.md },
  who: { flex: 1 },
  words: { fontSize: 17, lineHeight: 24 },
  pills: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, marginTop: space.xs },
});
