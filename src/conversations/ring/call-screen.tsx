import { Stack, useLocalSearchParams } from "expo-router";
import { useEffect } from "react";
import { StyleSheet, Text } from "react-native";
import { openAddressInstead } from "@/app-frame/opening/open-screen";
import { routeFor } from "@/app-frame/opening/web-links";
import { ringView } from "@/records/ring-view";
import { Announced } from "@/screen-kit/announced";
import { Page } from "@/screen-kit/page/page";
import { Empty } from "@/screen-kit/screen-states";
import { CALL_GROUND } from "../call-look/call-colours";
import { DarkCall, DarkPill } from "../call-look/dark-call";
import { CallControls } from "./call-controls";
import { answerColour, answerIcon, replyTo } from "./ring-view";
import { useRing } from "./use-ring";

/** What the assistant rings about, or has rung about last, with the answers to it. */
export function CallScreen() {
  const { open } = useLocalSearchParams<{ open?: string }>();
  const { ring, live, choice, speaker, answer, switchSpeaker } = useRing();
  const view = ring && ringView(ring);
  const target = view?.target;
  useEffect(() => {
    if (open === "1" && target) openAddressInstead(routeFor(target));
  }, [open, target]);

  if (!view)
    return (
      <Page>
        <Empty
          icon="call-outline"
          title="No call right now"
          body="When something urgent can't wait, Zovri rings you like a phone call and reads it out. What it was about shows here."
        />
      </Page>
    );

  return (
    <>
      <Stack.Screen options={{ headerShown: false, contentStyle: { backgroundColor: CALL_GROUND } }} />
      <DarkCall
        status={ring.test ? "Test call" : live ? "On a call with you" : "Zovri rang you"}
        title={view.title}
        words={view.words}
        foot={
          <>
            {view.answers.map((button) => (
              <DarkPill
                key={button.action}
                label={button.label}
                icon={answerIcon(button)}
                colour={answerColour(button)}
                busy={choice?.action === button.action && !choice.arrived}
                disabled={!!choice}
                dim={!!choice && choice.action !== button.action}
                onPress={() => answer(button.action)}
              />
            ))}
            <CallControls said={ring.said} live={live} target={target} speaker={speaker} onSpeaker={switchSpeaker} />
          </>
        }
      >
        {choice?.arrived && (
          <Announced>
            <Text style={styles.reply}>{replyTo(choice.action, view.answers)}</Text>
          </Announced>
        )}
      </DarkCall>
    </>
  );
}

const styles = StyleSheet.create({
  reply: { color: "#5BD778", fontSize: 19, lineHeight: 27, fontWeight: "600", textAlign: "center" },
});
