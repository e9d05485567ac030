import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { BookedInstall } from "@/records/install-days";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Row } from "@/screen-kit/row";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { useNow } from "@/screen-kit/use-now";
import { keptDay } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import type { WidgetSize } from "../home-items";
import { Count, Counts } from "./count";
import { WidgetCard } from "./widget-card";
import { useHandOver } from "./widget-fit";
import { WidgetRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

const open = () => openScreen("/installs");

/** Where the van goes. */
export function InstallsWidget({ size }: { size: WidgetSize }) {
  const read = useRpc("reports:homeInstall");
  const isSmall = size === "small";
  return (
    <WidgetCard widget="installs" onOpen={open} fill={isSmall}>
      <WidgetRead read={read}>
        {({ tiles, jobs = [] }) =>
          isSmall ? (
            <Counts>
              <Count look="big" label="Today" count={tiles?.today} />
              <Count label="This week" count={tiles?.week} />
            </Counts>
          ) : jobs.length ? (
            <WidgetRows
              list={jobs}
              max={4}
              render={(install) => <InstallRow key={`${install._id} ${install.at}`} install={install} />}
              onMore={open}
            />
          ) : (
            <Quiet words="No installs booked." />
          )
        }
      </WidgetRead>
    </WidgetCard>
  );
}

function InstallRow({ install }: { install: BookedInstall }) {
  const { _id, name = "No name yet", code, at, customer, site = "", lines = 0, installed = 0 } = install;
  const { muted } = useTheme();
  const address = placeLine(site);
  return (
    <Row
      title={name}
      subtitle={joined([code, keptDay(at, useNow()), customer, address])}
      whole="subtitle"
      right={
        <View style={styles.right}>
          <Text style={[font.footnote, equalDigits, { color: muted }]}>{`${installed}/${lines}`}</Text>
          {!!address && <ReachButton kind="directions" to={address} who={address} />}
        </View>
      }
      rightLabel={`${installed} of ${lines} ready`}
      chevron={false}
      onPress={() => openJob(_id)}
      {...useHandOver()}
    />
  );
}

const styles = StyleSheet.create({
  // One above the other, so that the words beside them have room.
  right: { alignItems: "flex-end", gap: space.sm },
});
