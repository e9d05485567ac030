import { StyleSheet, Text, View } from "react-native";
import { openAddress } from "@/app-frame/opening/open-screen";
import { screenFor } from "@/app-frame/opening/web-links";
import type { WhatsNewItem } from "@/records/whats-new";
import { Card } from "@/screen-kit/card";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Pill } from "@/screen-kit/pill";
import { Row, RowIcon } from "@/screen-kit/row";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { Tone } from "@/screen-kit/theme-tokens";
import { guideIcon } from "../guides/guide-words";

const KIND_TONES: Record<WhatsNewItem["kind"], Tone> = { new: "success", better: "info", fixed: "warning" };

const KindPill = ({ item: { kind, kindLabel } }: { item: WhatsNewItem }) => (
  <Pill label={kindLabel} tone={KIND_TONES[kind]} />
);

/** A change worth a picture. */
export function BigCard({ item }: { item: WhatsNewItem }) {
  const theme = useTheme();
  const { icon = "sparkles", forLabels = [], title, body, picture, href, guideLink } = item;
  const [guide, feature] = [screenFor(guideLink?.href), screenFor(href)];
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <RowIcon icon={guideIcon(icon)} />
        <View style={styles.words}>
          <View style={styles.line}>
            <KindPill item={item} />
            {forLabels.map((label) => (
              <Pill key={label} label={label} />
            ))}
          </View>
          <Text style={[font.headline, { color: theme.text }]}>{title}</Text>
          {!!body && <Text style={[font.callout, { color: theme.muted }]}>{body}</Text>}
        </View>
      </View>
      {picture && (
        <AuthImage
          uri={sourceUrl({ path: picture.src })}
          accessibilityLabel={picture.alt}
          contentFit="contain"
          style={[styles.picture, { backgroundColor: theme.input, aspectRatio: ratioOf(picture) }]}
        />
      )}
      {(guide || feature) && (
        <View style={styles.actions}>
          {guide && <TextAction label="Watch how" icon="play-circle-outline" onPress={() => openAddress(guide)} />}
          {feature && <TextAction label="Try it" icon="arrow-forward" onPress={() => openAddress(feature)} />}
        </View>
      )}
    </Card>
  );
}

const ratioOf = ({ width, height }: NonNullable<WhatsNewItem["picture"]>) => (width && height ? width / height : 1.6);

export function SmallRow({ item }: { item: WhatsNewItem }) {
  const { icon = "sparkles", title, body, href, guideLink } = item;
  const target = screenFor(href) ?? screenFor(guideLink?.href);
  return (
    <Row
      title={title}
      subtitle={body}
      whole
      left={<RowIcon icon={guideIcon(icon)} />}
      right={<KindPill item={item} />}
      rightLabel={item.kindLabel}
      onPress={target ? () => openAddress(target) : undefined}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  head: { flexDirection: "row", gap: space.md },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  picture: { width: "100%", borderRadius: radius.md },
  actions: { flexDirection: "row", flexWrap: "wrap", gap: space.xl },
});
