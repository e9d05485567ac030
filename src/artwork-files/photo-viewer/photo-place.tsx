import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { TakenPlace } from "@/records/taken-places";
import { font, radius, space } from "@/screen-kit/theme";
import { drawnPlace, PLACE_BOX, type Point } from "./drawn-place";

interface PhotoPlaceProps {
  fileId: string;
  style?: StyleProp<ViewStyle>;
}

/** Where in a room a photo was taken; nothing while that isn't known. */
export function PhotoPlace({ fileId, style }: PhotoPlaceProps) {
  // It only adds to the photo, so a read that fails isn't worth the signal of another try.
  const places = useRpc("photoPlaces:ofPhotos", { fileIds: [fileId] }, { retry: false, staleTime: 60_000 });
  const place = places.data?.[fileId];
  const zone = place ? { zoneId: place.zoneId } : null;
  const outline = useRpc("floorPlans:get", zone, { retry: false, staleTime: 300_000 }).data?.plan?.outline;
  if (!place || !outline?.length) return null;
  const takenIn = `Taken in ${roomOf(place)}`;
  return (
    <View style={[styles.place, style]}>
      <Drawing outline={outline} place={place} />
      <Text style={[font.footnote, styles.words]}>
        {place.exact === false ? `${takenIn} (a rough guess from the phone's GPS)` : takenIn}
      </Text>
    </View>
  );
}

const roomOf = ({ zoneName }: TakenPlace) => zoneName || "a room without a name";

function Drawing({ outline, place }: { outline: readonly Point[]; place: TakenPlace }) {
  const { outline: corners, spot, middle, edges } = drawnPlace(outline, place);
  return (
    <View accessible role="img" accessibilityLabel={`Where it was taken in ${roomOf(place)}`} style={styles.box}>
      {corners.map((corner, index) => (
        <Stroke
          // biome-ignore lint/suspicious/noArrayIndexKey: a wall has nothing but its place in the row
          key={index}
          from={corner}
          to={corners[(index + 1) % corners.length] ?? corner}
          thick={1.5}
          color="#FFFFFF80"
        />
      ))}
      {edges.map((end, index) => (
        <Stroke key={index ? "right" : "left"} from={spot} to={end} thick={1.5} color={AMBER} />
      ))}
      <Stroke from={spot} to={middle} thick={1} color={`${AMBER}80`} />
      <View style={[styles.spot, { left: spot[0] - SPOT / 2, top: spot[1] - SPOT / 2 }]} />
    </View>
  );
}

interface StrokeProps {
  from: Point;
  to: Point;
  thick: number;
  color: string;
}

/** A straight line: a thin box, turned about its middle. */
function Stroke({ from: [x1, y1], to: [x2, y2], thick, color }: StrokeProps) {
  const length = Math.hypot(x2 - x1, y2 - y1);
  const turned = `${Math.atan2(y2 - y1, x2 - x1)}rad`;
  const place = { left: (x1 + x2 - length) / 2, top: (y1 + y2 - thick) / 2, width: length, height: thick };
  return <View style={[styles.stroke, place, { backgroundColor: color, transform: [{ rotate: turned }] }]} />;
}

const AMBER = "#FBBF24";
const SPOT = 10;

const styles = StyleSheet.create({
  place: { flexDirection: "row", alignItems: "center", gap: space.md, marginTop: space.xs, pointerEvents: "none" },
  words: { flex: 1, color: "#FFFFFFB3" },
  box: {
    width: PLACE_BOX.width,
    height: PLACE_BOX.height,
    borderRadius: radius.md,
    overflow: "hidden",
    backgroundColor: "#FFFFFF14",
  },
  stroke: { position: "absolute" },
  spot: {
    position: "absolute",
    width: SPOT,
    height: SPOT,
    borderRadius: SPOT / 2,
    borderWidth: 1.5,
    borderColor: "#FFFFFF",
    backgroundColor: AMBER,
  },
});
