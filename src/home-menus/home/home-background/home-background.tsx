import { Button } from "@/screen-kit/button";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { confirm } from "@/screen-kit/dialogs";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { resetHome, setColumns, useHome } from "../home-store";
import { HomePreview } from "./home-preview";
import { OwnPhoto } from "./own-photo";
import { Presets } from "./presets";

/** How Home looks: apps across, and what lies behind them. Each choice holds at once. */
export function HomeBackground() {
  const { wallpaper, columns, pages } = useHome();
  const leave = useLeaveScreen();
  const { run: putBack } = useAction(async () => {
    const isSure = await confirm(
      "Put Home back how it was?",
      "Your apps, widgets and pages go back to how they started for your role, on the Harbour background. Nothing in Zovri changes.",
      "Put it back",
      false,
    );
    if (!isSure) return;
    resetHome();
    leave();
  });
  return (
    <Page>
      <HomePreview wallpaper={wallpaper} columns={columns} items={pages[0] ?? []} />
      <Section
        title="Apps across"
        note="Three across makes each app big and easy to tap; four fits more on a page. What doesn't fit on a page moves on to the next."
        plain
      >
        <SegmentedControl
          options={[
            { key: "3", label: "3 across" },
            { key: "4", label: "4, smaller" },
          ]}
          value={columns === 3 ? "3" : "4"}
          onChange={(key) => setColumns(key === "3" ? 3 : 4)}
        />
      </Section>
      <Presets wallpaper={wallpaper} />
      <OwnPhoto photo={wallpaper.kind === "photo" ? wallpaper : undefined} />
      <Button label="Put Home back how it was" icon="refresh" kind="secondary" onPress={putBack} />
    </Page>
  );
}
