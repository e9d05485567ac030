import { ScrollView, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { ScanCapabilities } from "@/platform/room-scanner-types";
import type { ScanPlace } from "@/records/venue-scans";
import { Button } from "@/screen-kit/button";
import { font, radius, space } from "@/screen-kit/theme";
import { dark } from "@/screen-kit/theme-tokens";
import { Toggle } from "@/screen-kit/toggle";
import { placeWords } from "./scan-words";

interface StartSheetProps {
  place: ScanPlace;
  /** Null where the phone has no scanner; only a link leads here then. */
  can: ScanCapabilities | null;
  findsWalls: boolean;
  onFindsWalls: (finds: boolean) => void;
  starting: boolean;
  onStart: () => void;
}

/** What a scan does, before it begins. It lies on the camera's picture, so it is dark in both schemes. */
export function StartSheet({ place, can, findsWalls, onFindsWalls, starting, onStart }: StartSheetProps) {
  const { bottom } = useSafeAreaInsets();
  const isQuick = !place.venueId;
  return (
    <View style={[styles.sheet, { paddingBottom: bottom + space.lg }]}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <Text accessibilityRole="header" style={[font.title, styles.title]}>
          {isQuick ? "Quick scan" : `Scan ${placeWords(place)}`}
        </Text>
        {isQuick && (
          <Text style={[font.callout, styles.words]}>
            It isn't put at a venue or zone. It goes in Quick scans, for someone to put at the right venue later.
          </Text>
        )}
        <Text style={[font.callout, styles.words]}>
          Walk slowly round the room holding the phone up, pointing at the walls, the floor and the ceiling. The
          surfaces colour in as they're covered. Tap the big button to save a view with exactly where you're standing:
          those become cameras on the venue.
        </Text>
        {can?.roomPlan ? (
          <View style={styles.choice}>
            <View style={styles.choiceWords}>
              <Text style={[font.headline, styles.title]}>Find the walls, doors and furniture</Text>
              <Text style={[font.subhead, styles.words]}>A tidy outline of the room as well as the 3D.</Text>
            </View>
            <Toggle
              accessibilityLabel="Find the walls, doors and furniture"
              value={findsWalls}
              onValueChange={onFindsWalls}
            />
          </View>
        ) : (
          !can?.lidar && (
            <Text style={[font.callout, styles.words]}>
              {can
                ? "This iPhone has no LiDAR, so the scan keeps the video, the camera's path and your photos, but not the 3D."
                : "Scanning is on iPhone for now."}
            </Text>
          )
        )}
      </ScrollView>
      <Button label="Start scanning" icon="scan" disabled={!can} busy={starting} onPress={onStart} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    maxHeight: "80%",
    gap: space.lg,
    padding: space.lg,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    backgroundColor: dark.card,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  body: { gap: space.md },
  title: { color: dark.text },
  words: { color: dark.muted },
  choice: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    padding: space.md,
    borderRadius: radius.md,
    backgroundColor: dark.input,
  },
  choiceWords: { flex: 1, gap: 2 },
});
