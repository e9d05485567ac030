import { StyleSheet, Text, View } from "react-native";
import { withAddressBreaks } from "@/platform/address-breaks";
import { DriveText } from "@/screen-kit/travel/drive-text";
import { useTravelTime } from "@/screen-kit/travel/travel-times";
import { driveSaying, trafficIsSlow } from "@/screen-kit/travel/travel-words";
import { joined } from "@/words/joined";
import { AddRow } from "./add-row";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { TapBox } from "./tap-box";
import { font, space, useTheme } from "./theme";
import { insideSentence } from "./words";

interface FactProps {
  /** What the value is: "Phone", "Address", "ABN". */
  label: string;
  value?: string | null;
  /** Changes the value, or adds one. */
  onPress?: () => void;
  /** Uses the value: calls the number, opens the address. */
  onOpen?: () => void;
  /** What `onOpen` does, in words. */
  opens?: string;
  /** An address to show a live drive time to. */
  drive?: string;
  /** A small line under the value. */
  note?: string;
}

/** One labelled value of a record, with what can be done with it. */
export function Fact(props: FactProps) {
  const { label, value, onPress, note } = props;
  if (value || !onPress) return <ValueFact {...props} />;
  return <AddRow title={`Add ${insideSentence(label)}`} subtitle={note} spoken={`${label}, add`} onPress={onPress} />;
}

function ValueFact({ label, value, onPress, onOpen, opens, drive, note }: FactProps) {
  const theme = useTheme();
  const travel = useTravelTime(value ? drive : undefined);
  const time = travel?.time;
  const open = value ? onOpen : undefined;
  const said = [value ? `${label}, ${value}` : label, time && driveSaying(time, travel.from), note];
  const hasPencil = !!open && !!onPress;
  return (
    <View>
      <TapBox
        accessibilityLabel={joined(said, ". ")}
        accessibilityHint={open && opens}
        onPress={open ?? onPress}
        style={[styles.row, hasPencil && styles.besidePencil]}
      >
        <View style={styles.words}>
          <Text style={[font.footnote, { color: theme.muted }]}>{label}</Text>
          {value ? (
            <Text
              selectable
              // Android finds words that can be picked by themselves, after the row that has said them.
              importantForAccessibility="no"
              style={[font.body, { color: open ? theme.primary : theme.text }]}
            >
              {withAddressBreaks(value)}
            </Text>
          ) : (
            <Text style={[font.body, { color: theme.faint }]}>—</Text>
          )}
          {time && <DriveText minutes={time.minutes} slow={trafficIsSlow(time)} suffix=" drive now" />}
          {/* It comes late, and would push what stands below down under the finger. */}
          {!!value && !!drive && !travel && <Text style={font.footnote}> </Text>}
          {!!note && <Text style={[font.footnote, { color: theme.muted }]}>{note}</Text>}
        </View>
        {onPress && !hasPencil && <Icon name="create-outline" size={17} color={theme.faint} />}
      </TapBox>
      {hasPencil && (
        <TapArea
          accessibilityLabel={`Change ${label.toLowerCase()}`}
          hitSlop={14}
          onPress={onPress}
          style={styles.pencil}
        >
          <Icon name="create-outline" size={19} color={theme.muted} />
        </TapArea>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingHorizontal: space.lg,
    paddingVertical: 10,
  },
  words: { flex: 1, gap: 1 },
  // The pencil lies over the row and not in it, so that a screen reader finds two buttons.
  besidePencil: { paddingRight: space.lg + 19 + space.lg },
  pencil: { position: "absolute", right: space.lg, top: 0, bottom: 0, justifyContent: "center" },
});
