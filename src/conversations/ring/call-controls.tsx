import { StyleSheet, View } from "react-native";
import { openAddressInstead } from "@/app-frame/opening/open-screen";
import { routeFor } from "@/app-frame/opening/web-links";
import { callsNative } from "@/app-frame/ringing/call-ringing";
import { space } from "@/screen-kit/theme";
import { END_RED } from "../call-look/call-colours";
import { RoundButton } from "../call-look/round-button";
import { callVoice } from "../phone/call-voice";
import { leavePhone } from "../phone/leave-phone";

interface CallControlsProps {
  /** Everything that the phone reads out. */
  said: string;
  live: boolean;
  target?: string;
  speaker: boolean;
  onSpeaker: () => void;
}

/** The round buttons of a ring. */
export function CallControls({ said, live, target, speaker, onSpeaker }: CallControlsProps) {
  const hangUp = () => callsNative?.hangUp();
  const hearAgain = () => (callsNative?.replay ? callsNative.replay() : callVoice.say(said));
  const open = () => {
    if (live) hangUp();
    openAddressInstead(routeFor(target));
  };
  return (
    <>
      <View style={styles.row}>
        {live && callsNative?.setSpeaker && (
          <RoundButton icon="volume-high" label="Speaker" on={speaker} onPress={onSpeaker} />
        )}
        {live && <RoundButton icon="refresh" label="Hear again" onPress={hearAgain} />}
        <RoundButton icon="open-outline" label="Open it" onPress={open} />
        {!live && <RoundButton icon="close" label="Close" onPress={leavePhone} />}
      </View>
      {live && (
        <View style={styles.row}>
          <RoundButton icon="call" label="End" colour={END_RED} onPress={hangUp} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "center", gap: space.xl, marginTop: space.xs },
});
