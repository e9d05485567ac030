import { Children, type ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { font, radius, space, toneColours, useTheme } from "./theme";
import type { Tone } from "./theme-tokens";

interface CalloutProps {
  tone?: Tone;
  icon?: IconName;
  title?: string;
  children?: ReactNode;
  /** `Button`s or `TextAction`s under the words. */
  actions?: ReactNode;
}

/** A notice in a tinted box. */
export function Callout({ tone = "info", icon, title, children, actions }: CalloutProps) {
  const theme = useTheme();
  const { fg, bg } = toneColours(theme, tone);
  return (
    <View style={[styles.box, { backgroundColor: bg }]}>
      <View style={styles.notice}>
        {icon && <Icon name={icon} size={glyph} color={fg} />}
        <View style={styles.words}>
          {!!title && <Text style={[font.callout, styles.title, { color: theme.text }]}>{title}</Text>}
          {isText(children) ? <Text style={[font.subhead, { color: theme.text }]}>{children}</Text> : children}
        </View>
      </View>
      {actions && <View style={[styles.actions, icon && { marginLeft: glyph + space.sm }]}>{actions}</View>}
    </View>
  );
}

/** Also when the words come in pieces, as in `{count} jobs are late`. */
const isText = (children: ReactNode) => {
  const pieces = Children.toArray(children);
  return pieces.length > 0 && pieces.every((piece) => typeof piece === "string" || typeof piece === "number");
};

const glyph = 18;

const styles = StyleSheet.create({
  box: { borderRadius: radius.md, padding: space.md, gap: space.md },
  notice: { flexDirection: "row", gap: space.sm },
  words: { flex: 1, gap: 2 },
  title: { fontWeight: "600" },
  actions: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
});
