/*
 * Draws a template as a row that starts a job when tapped. Whether onMenu is given shapes the
 * rest: with it the row answers a long press and has a menu button beside it, without it there is
 * just a chevron. The texts come from the template's words, and the same texts make up the label
 * for screen readers.
 */
import { StyleSheet, Text, View } from "react-native";
import type { JobTemplate } from "@/records/job-templates";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { MenuButton } from "@/screen-kit/menu-button";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useLines } from "@/screen-kit/use-lines";
import { useNow } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";
import { SuggestedPill } from "../folder-shelf/suggested-pill";
import { openTemplateStart } from "./open-template";
import { linesWords, readable, templateFacts } from "./template-words";

interface TemplateRowProps {
  template: JobTemplate;
  isSearch: boolean;
  /** Missing for those who don't look after the templates. */
  onMenu?: () => Promise<void>;
}

/** A job to start from, with what is on it. */
export function TemplateRow({ template, isSearch, onMenu }: TemplateRowProps) {
  const { card, faint, muted, text } = useTheme();
  const limit = useLines();
  // For showing only. Tapping passes the template itself, and openTemplateStart makes its name
  // readable on its own.
  const name = readable(template.name);
  const { suggested } = template;
  // Needs the current time because the year a template was made in is left out when it is this
  // year.
  const facts = templateFacts(template, isSearch, useNow());
  const lines = linesWords(template);
  // The hook runs on every render, so the missing menu is dealt with inside the action, where the
  // optional call then does nothing.
  const { run: hold } = useAction(async () => onMenu?.());
  // Says in words what the pill shows, so a suggested template can be told apart by ear as well.
  // Entries that are false or empty are left out when joined.
  const said = [name, suggested && "suggested by Zovri", facts, lines];
  // The menu button is a sibling of the tap box and not inside it, which keeps opening the menu
  // apart from starting a job. A long press leads to the same menu, and without onMenu no handler
  // is set at all.
  return (
    <View style={[styles.row, { backgroundColor: card }]}>
      <TapBox
        accessibilityLabel={joined(said, ", ")}
        accessibilityHint="Starts a new job from it, after asking"
        onPress={() => openTemplateStart(template)}
        onLongPress={onMenu && (() => hold())}
        holdLabel="More for this template"
        style={[parts.row, styles.template, onMenu && styles.besideMenu]}
      >
        <View style={styles.words}>
          <Text numberOfLines={limit(2)} style={[font.body, styles.name, { color: text }]}>
            {name}
          </Text>
          {suggested && <SuggestedPill />}
          <FlowingText numberOfLines={limit(2)} style={[font.subhead, { color: muted }]}>
            {facts}
          </FlowingText>
          {!!lines && (
            <Text numberOfLines={limit(2)} style={[font.footnote, { color: muted }]}>
              {lines}
            </Text>
          )}
        </View>
        {!onMenu && <Icon name="chevron-forward" size={parts.chevron.glyph} color={faint} />}
      </TapBox>
      {onMenu && (
        <MenuButton
          label={suggested ? "Keep, move to a folder, or not needed" : "Move to a folder"}
          icon="ellipsis-horizontal-circle-outline"
          onPress={onMenu}
        />
      )}
    </View>
  );
}

/**
 * Later styles win in React Native, so besideMenu has to follow parts.row in the list above for
 * its zero padding to take effect.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  template: { flex: 1, flexDirection: "row", alignItems: "center" },
  besideMenu: { paddingRight: 0 },
  words: { flex: 1, gap: 2 },
  name: { fontWeight: "500" },
});
