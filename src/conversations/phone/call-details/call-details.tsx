/*
 * Shows one entry of the recents, picked by the id and kind in the route. A call is asked for by
 * its id, while a ring is looked up in the list that calls:history answers with. Both kinds then
 * fill the same Caller block with facts, a label and a callback, and put their own summary under
 * it. When the answer doesn't hold the entry, Gone takes the place of the whole page.
 */
import { useLocalSearchParams } from "expo-router";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { dayTime } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { CALL_GREEN } from "../../call-look/call-colours";
import { CallPill } from "../call-pill";
import { askAboutRing, callLength, ringStatus } from "../call-words";
import { callZovri } from "../call-zovri";
import { ZovriFace } from "../zovri-face";
import { CallSummary } from "./call-summary";
import { RingSummary } from "./ring-summary";

/** One entry of the recents, whole. */
export function CallDetails() {
  // Only the exact kind "ring" leads to a ring; a missing or different kind is read as a call.
  const { id = "", kind } = useLocalSearchParams<{ id: string; kind?: string }>();
  return kind === "ring" ? <RingDetails id={id} /> : <VoiceCallDetails id={id} />;
}

/**
 * The answer is a list even for one callId, so its first element is taken; an empty list leaves
 * call undefined and shows Gone.
 */
function VoiceCallDetails({ id }: { id: string }) {
  const now = useNow();
  return (
    <Loaded read={useRpc("companion:recent", { callId: id })}>
      {([call]) =>
        call ? (
          <Page>
            <Caller
              facts={[dayTime(call.at, now), callLength(call), call.surface !== "phone" && "from your computer"]}
              label="Call again"
              onCall={() => callZovri()}
            />
            <CallSummary call={call} />
          </Page>
        ) : (
          <Gone />
        )
      }
    </Loaded>
  );
}

function RingDetails({ id }: { id: string }) {
  const now = useNow();
  return (
    <Loaded read={useRpc("calls:history", { limit: 40 })}>
      {(rings) => {
        // Only the rings in this answer are searched, so one that the limited list doesn't hold
        // ends in Gone, even if its id was once right.
        const ring = rings.find(({ _id }) => _id === id);
        return ring ? (
          <Page>
            <Caller
              facts={[dayTime(ring.at, now), ringStatus(ring)]}
              label="Call Zovri back"
              onCall={() => callZovri(askAboutRing(ring))}
            />
            <RingSummary ring={ring} />
          </Page>
        ) : (
          <Gone />
        );
      }}
    </Loaded>
  );
}

const Gone = () => <Empty icon="call-outline" title="That call isn't here any more" />;

interface CallerProps {
  facts: (string | false)[];
  label: string;
  /**
   * The pill's press hands over its event, so callers wrap callZovri in a function of their own;
   * passed directly, it would take that event for the question.
   */
  onCall: () => void;
}

function Caller({ facts, label, onCall }: CallerProps) {
  const theme = useTheme();
  return (
    <View style={styles.caller}>
      <ZovriFace size={72} />
      <Text accessibilityRole="header" style={[styles.name, { color: theme.text }]}>
        Zovri
      </Text>
      <FlowingText style={[font.callout, styles.facts, { color: theme.muted }]}>{joined(facts)}</FlowingText>
      <CallPill icon="call" label={label} colour={CALL_GREEN} onPress={onCall} style={styles.call} />
    </View>
  );
}

const styles = StyleSheet.create({
  caller: { alignItems: "center", gap: space.sm },
  name: { fontSize: 26, lineHeight: 32, fontWeight: "600" },
  facts: { textAlign: "center" },
  call: { alignSelf: "stretch", minHeight: 50, marginTop: space.sm },
});
