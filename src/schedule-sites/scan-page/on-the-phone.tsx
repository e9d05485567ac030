/*
 * The page of a scan that is still, at least partly, on this phone. It shows how far the sending
 * is, offers to start it by hand, lists the facts and lets the scan be thrown away. The sending
 * state is looked up by localId, and the same id is used to send, place and forget the scan.
 */
import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Fact } from "@/screen-kit/fact";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { forgetKept, type KeptScan } from "../kept-scans/kept-scans";
import { lengthLabel } from "../kept-scans/scan-words";
import { send, sendingOf } from "../kept-scans/send-scans";
import { floorWords, placeWords, sendingWords } from "./scan-facts";

/** A scan that hasn't all gone up yet. */
export function OnThePhone({ scan }: { scan: KeptScan }) {
  const { localId, zoneName, venueName, scanId, seconds, photos } = scan;
  const { editJobs } = useRole();
  const leave = useLeaveScreen();
  // The question comes first, as files that haven't gone up exist nowhere else. A "no" returns
  // before anything is touched. The page is left after the scan is forgotten, because it then has
  // nothing to show.
  const throwAway = useAction(async () => {
    const message = "It hasn't all gone up to Zovri yet, so the video, 3D and photos left on this phone are lost.";
    if (!(await confirm("Throw this scan away?", message, "Throw away"))) return;
    forgetKept(localId);
    leave();
  });
  // Nobody else knows of a scan that the server doesn't.
  const mayPlace = editJobs || !scanId;
  // Where can be tapped by anyone as long as the scan has no scanId. After that it takes the right
  // to edit jobs, and without it the fact is plain text.
  return (
    <Page>
      <Stack.Screen options={{ title: zoneName || venueName || "Scan" }} />
      <Sending scan={scan} />
      <Section title="The scan">
        <Rows>
          <Fact
            label="Where"
            value={placeWords(scan)}
            onPress={mayPlace ? () => openScreen("/scans/new", { localId }) : undefined}
          />
          <Fact label="How long" value={lengthLabel(seconds)} />
          <Fact label="Floor" value={floorWords(scan)} />
          <Fact label="Photos" value={String(photos.length)} />
        </Rows>
      </Section>
      <Button label="Throw this scan away" icon="trash-outline" kind="danger" onPress={throwAway.run} />
    </Page>
  );
}

/**
 * Shows the progress and, while nothing is being sent, a button to send now. After a failed try
 * the sending state may still be there with its problem, so the button depends on the sending flag
 * and not on whether a state exists.
 */
function Sending({ scan }: { scan: KeptScan }) {
  const { text, muted } = useTheme();
  const sending = sendingOf(scan.localId);
  const { percent, headline, note } = sendingWords(scan, sending);
  // Covers the time from the tap until send settles, so the button shows as busy meanwhile.
  const { run, busy } = useAction(() => send(scan.localId));
  return (
    <>
      <Section title="Sending to Zovri">
        <View style={styles.sending}>
          <Text style={[font.headline, { color: text }]}>{headline}</Text>
          <ProgressBar percent={percent} height={8} />
          <Text style={[font.footnote, { color: muted }]}>{note}</Text>
        </View>
      </Section>
      {!sending?.sending && <Button label="Send now" icon="cloud-upload-outline" busy={busy} onPress={run} />}
    </>
  );
}

const styles = StyleSheet.create({
  sending: { gap: space.sm, padding: space.lg },
});
