import { useLocalSearchParams, useNavigation } from "expo-router";
import { useLayoutEffect, useRef, useState } from "react";
import { StatusBar, StyleSheet, Text, View } from "react-native";
import { SafeAreaView, useSafeAreaInsets } from "react-native-safe-area-context";
import { openAddress, openInstead } from "@/app-frame/opening/open-screen";
import { refreshPath } from "@/app-frame/reading/query-cache";
import { callsNative } from "@/app-frame/ringing/call-ringing";
import { haptic } from "@/platform/haptics";
import { KeepAwake } from "@/platform/keep-awake";
import { confirm } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { useLowerEdge } from "@/screen-kit/page/keyboard-screen";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";
import { ServerPage, type ServerPageHandle } from "@/screen-kit/page/server-page";
import { useEndsWithScreen } from "@/screen-kit/page/use-ends-with-screen";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { font, space } from "@/screen-kit/theme";
import { CALL_GROUND, END_RED } from "../call-look/call-colours";
import { DarkCall, DarkPill } from "../call-look/dark-call";
import { type CallWish, callPath, wishesOf } from "./call-messages";
import { MicOff } from "./mic-off";
import { useMicrophone } from "./use-microphone";

/** The server writes a call down a moment after it has ended. */
const WRITTEN_DOWN_AFTER = 1_500;

/** A voice call with the assistant. The talking is done by the server's own page. */
export function CallZovri() {
  const { ask } = useLocalSearchParams<{ ask?: string }>();
  const navigation = useNavigation();
  const close = useLeaveScreen();
  const isFocused = useScreenFocused();
  const edges = { paddingTop: useSafeAreaInsets().top, paddingBottom: useLowerEdge() };
  const page = useRef<ServerPageHandle>(null);
  const microphone = useMicrophone();
  const [failed, setFailed] = useState(false);
  const [isThere, setIsThere] = useState(false);

  // Before the page itself is gone, which an ordinary effect would come too late for.
  useLayoutEffect(
    () => () => {
      page.current?.tell({ hangUp: true });
      refreshPath("companion:settings");
      setTimeout(() => refreshPath("companion:recent"), WRITTEN_DOWN_AFTER);
    },
    [],
  );

  useEndsWithScreen(isThere && !failed, () =>
    confirm("End this call?", "You're still talking with Zovri.", "End the call", true, "Stay"),
  );

  const end = () => navigation.canGoBack() && close();
  const leave = () => (navigation.canGoBack() ? close() : openInstead("/"));

  const grant = (wish: CallWish) => {
    switch (wish.does) {
      case "miss microphone":
        setIsThere(false);
        return microphone.notice();
      case "switch speaker":
        return callsNative?.setSpeaker?.(wish.on);
      case "end":
        return end();
      case "feel":
        return haptic(wish.haptic);
      case "open":
        return openAddress(wish.screen);
    }
  };
  const hear = async (message: Record<string, unknown>) => {
    if (message.token === "please") {
      await page.current?.renewSignIn();
      // Whoever has hung up meanwhile is led nowhere any more.
      if (!page.current) return;
    }
    for (const wish of wishesOf(message)) grant(wish);
  };
  const start = () => {
    const speaker = { can: !!callsNative?.setSpeaker, on: callsNative?.speakerOn?.() ?? false };
    page.current?.signIn({ speaker, micScreen: true });
  };

  return (
    <View style={styles.screen}>
      {isFocused && <StatusBar barStyle="light-content" />}
      {microphone.answer === "allowed" ? (
        failed ? (
          <OutOfReach onClose={leave} />
        ) : (
          <>
            {/* A display that goes off takes the microphone with it. */}
            <KeepAwake />
            <View style={[styles.screen, edges]}>
              <ServerPage
                ref={page}
                path={callPath(ask)}
                onLoad={() => setIsThere(true)}
                onReady={start}
                onMessage={hear}
                onFail={() => setFailed(true)}
                style={styles.screen}
              />
            </View>
            {!isThere && <Calling onEnd={leave} />}
          </>
        )
      ) : (
        microphone.answer !== "asking" && <MicOff answer={microphone.answer} onAllow={microphone.ask} onLeave={leave} />
      )}
    </View>
  );
}

/** On bad signal the page, with its own button for that, takes a while to come. */
function Calling({ onEnd }: { onEnd: () => void }) {
  return (
    <View style={StyleSheet.absoluteFill}>
      <DarkCall status="Calling…" icon="call" foot={<DarkPill label="End" colour={END_RED} onPress={onEnd} />} />
    </View>
  );
}

function OutOfReach({ onClose }: { onClose: () => void }) {
  return (
    <SafeAreaView style={[styles.screen, styles.failed]}>
      <Icon name="call-outline" size={40} color="#FFFFFF99" />
      <Text style={[font.body, styles.words]}>Zovri can't be reached just now. Check your signal and try again.</Text>
      <DarkPill label="Close" colour="transparent" onPress={onClose} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: CALL_GROUND },
  failed: { alignItems: "center", justifyContent: "center", gap: space.lg, padding: space.xl },
  words: { color: "#FFFFFFD9", textAlign: "center", maxWidth: 340 },
});
