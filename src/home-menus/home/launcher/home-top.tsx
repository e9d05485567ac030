import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { font, space } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { dateAs, firstName } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { GUTTER } from "../page-layout";
import type { HomeInk } from "../use-home-ink";
import { GettingStartedLine } from "./getting-started-line";
import { TopButton } from "./top-button";

interface HomeTopProps {
  ink: HomeInk;
  name?: string;
  /** Nothing while nobody can tell whose Home it is. */
  onEdit?: () => void;
}

function greetingFor(hour: number): string {
  if (hour < 12) return "Good morning";
  return hour < 17 ? "Good afternoon" : "Good evening";
}

/** The greeting, and the way to arrange Home. */
export function HomeTop({ ink, name, onEdit }: HomeTopProps) {
  const now = useNow();
  return (
    <View style={styles.top}>
      <View style={styles.words}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          maxFontSizeMultiplier={1}
          style={[font.title, ink.shadow, { color: ink.text }]}
        >
          {joined([greetingFor(new Date(now).getHours()), name && firstName(name)], ", ")}
        </Text>
        <GettingStartedLine ink={ink}>
          <Text style={[font.subhead, ink.shadow, { color: ink.soft }]}>{dateAs(now, "EEEE d MMMM")}</Text>
        </GettingStartedLine>
      </View>
      {onEdit && <TopButton icon="pencil" label="Edit" said="Change Home" ink={ink} onPress={onEdit} />}
    </View>
  );
}

/** What else can be done while Home is being arranged. */
export function ArrangingTop({ ink, onDone }: { ink: HomeInk; onDone: () => void }) {
  const look = { ink, small: useWindowDimensions().width < 350 };
  return (
    <View style={styles.over}>
      <View style={styles.buttons}>
        <TopButton icon="add" label="Add" {...look} onPress={() => openScreen("/home-add")} />
        <TopButton icon="color-palette" label="Background" {...look} onPress={() => openScreen("/home-background")} />
        <View style={styles.done}>
          <TopButton strong label="Done" {...look} onPress={onDone} />
        </View>
      </View>
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1}
        style={[font.footnote, ink.shadow, styles.hint, { color: ink.soft }]}
      >
        Hold anything and drag it to move it. Drag it to the side of the screen for another page.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for two lines below the buttons, so that nothing on the pages moves when they come.
  top: {
    minHeight: 78,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: GUTTER + 4,
    paddingVertical: 8,
  },
  words: { flex: 1 },
  done: { marginLeft: "auto" },
  over: { position: "absolute", left: GUTTER + 4, right: GUTTER + 4, top: 8, gap: 4 },
  buttons: { minHeight: 34, flexDirection: "row", alignItems: "center", gap: space.sm },
  hint: { lineHeight: 16 },
});
