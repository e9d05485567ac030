import { useRef } from "react";
import { StyleSheet, Text, View } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { Loading, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { AppIcon } from "../app-icon";
import { HOME_APPS } from "../home-apps";
import { appItem, type HomeItem } from "../home-items";
import { homePage, useHome } from "../home-store";
import { HOME_WIDGETS } from "../home-widgets";
import { addItem } from "../page-edits";
import { WidgetOffer } from "./widget-offer";

/** Every widget that the user may have, and the apps that aren't on Home yet. A tap puts one there. */
export function HomeAdd() {
  const home = useHome();
  if (home.mayChange) return <Offers home={home} />;
  return home.ready ? <Problem retry={refreshReads} /> : <Loading />;
}

function Offers({ home: { all, access, save } }: { home: ReturnType<typeof useHome> }) {
  const theme = useTheme();
  const leave = useLeaveScreen();
  const isAdded = useRef(false);
  const page = Math.max(0, Math.min(homePage(), all.length - 1));
  const where = all.length > 1 ? `page ${page + 1}` : "Home";
  const widgets = HOME_WIDGETS.filter(({ has }) => has(access));
  const onHome = all.flat().flatMap((item) => (item.kind === "app" ? item.app : []));
  const apps = HOME_APPS.filter(({ key, has }) => has(access) && !onHome.includes(key));

  function add(item: HomeItem): void {
    // A second tap may come while the screen is closing.
    if (isAdded.current) return;
    isAdded.current = true;
    save(addItem(all, item, page));
    leave();
  }

  return (
    <Page>
      <Hint>
        {`Tap one to put it on ${where}: a widget at the top, an app after the other apps. Then hold it and drag it wherever you like.`}
      </Hint>
      <Section
        title="Widgets"
        note="What a screen has to say, right on Home. Put the same one on as often as you like."
        plain
      >
        {widgets.map((widget) => (
          <WidgetOffer key={widget.key} widget={widget} onAdd={add} />
        ))}
      </Section>
      <Section
        title="Apps"
        note={apps.length ? "Everything you have that isn't on Home yet" : "Every app you have is on Home."}
        plain
      >
        {apps.length > 0 && (
          <View style={[styles.apps, { backgroundColor: theme.card, borderColor: theme.border }]}>
            {apps.map(({ key, title }) => (
              <TapArea
                key={key}
                accessibilityLabel={`Put ${title} on ${where}`}
                hitSlop={0}
                onPress={() => add(appItem(key))}
                style={styles.app}
              >
                <AppIcon app={key} size={52} />
                <Text
                  numberOfLines={2}
                  maxFontSizeMultiplier={1.25}
                  style={[font.caption, styles.name, { color: theme.text }]}
                >
                  {title}
                </Text>
              </TapArea>
            ))}
          </View>
        )}
      </Section>
    </Page>
  );
}

const styles = StyleSheet.create({
  apps: {
    flexDirection: "row",
    flexWrap: "wrap",
    rowGap: space.lg,
    paddingVertical: space.lg,
    paddingHorizontal: space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
  },
  app: { width: "25%", alignItems: "center", gap: 6, paddingHorizontal: 2 },
  name: { textAlign: "center", fontWeight: "500" },
});
