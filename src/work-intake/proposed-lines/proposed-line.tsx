import { StyleSheet, View } from "react-native";
import { useMaterialPicker } from "@/lines-and-steps/material-picker/use-material-picker";
import { PriceSourcePill } from "@/lines-and-steps/price-working/price-source-pill";
import type { IconName } from "@/platform/icon-name";
import type { CitePlace } from "@/records/citations";
import type { PastSteps, ProposalLine } from "@/records/job-proposals";
import type { PriceWorking } from "@/records/price-working";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { LineCites } from "../citations/line-cites";
import { type LinePrices, lineLook, madeAs } from "./line-look";
import { madeOf, pickOf } from "./materials";

interface ProposedLineProps {
  line: ProposalLine;
  /** What the proposal was read from. */
  places?: CitePlace[] | null;
  /** Missing for those who may not see prices. */
  prices?: LinePrices;
  onChange: (to: (line: ProposalLine) => ProposalLine) => void;
  onShowWorking: (working: PriceWorking) => void;
}

/** One line, what it rests on, and what the user may say about it. */
export function ProposedLine({ line, places, prices, onChange, onShowWorking }: ProposedLineProps) {
  const { working, otherPrice, ...row } = lineLook(line, prices);
  const { pick } = useMaterialPicker();
  const { run: pickMaterial } = useAction(async () => {
    const picked = await pick(pickOf(line), { listOnly: false });
    if (picked) onChange((now) => madeOf(now, picked));
  });
  const swapPrice = () =>
    onChange(({ aiPrice, ...now }) => ({ ...now, aiPrice: aiPrice && { ...aiPrice, declined: !aiPrice.declined } }));
  return (
    <View>
      <Row {...row} bold whole onPress={pickMaterial} />
      <LineCites cite={line.cite} places={places} line={line} />
      {line.pastSteps && (
        <MadeLikeRow
          made={line.pastSteps}
          onRefuse={() => onChange((now) => ({ ...now, pastSteps: null, pastSkip: true }))}
        />
      )}
      {otherPrice && (
        <Row {...otherPrice} left={<SmallIcon name="swap-horizontal" />} whole chevron={false} onPress={swapPrice} />
      )}
      {working && (
        <View style={styles.pill}>
          <PriceSourcePill working={working} onPress={() => onShowWorking(working)} />
        </View>
      )}
    </View>
  );
}

function MadeLikeRow({ made, onRefuse }: { made: PastSteps; onRefuse: () => void }) {
  const pick = usePick();
  const { name, job } = made.past;
  const ask = () =>
    pick(
      {
        title: `Not made like ${name}?`,
        options: [
          { key: "no", label: "It isn't made like that", subtitle: "Its steps are worked out from its words instead" },
        ],
      },
      onRefuse,
    );
  return (
    <Row
      left={<SmallIcon name="time-outline" />}
      title={`Made like ${name} on ${job}`}
      subtitle={`${madeAs(made)}. Tap if it isn't made like that.`}
      whole
      chevron={false}
      onPress={ask}
    />
  );
}

/** Sets what belongs to a line apart from the line itself. */
function SmallIcon({ name }: { name: IconName }) {
  const { muted } = useTheme();
  return <Icon name={name} size={18} color={muted} />;
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: parts.row.paddingHorizontal, paddingBottom: parts.row.paddingVertical },
});
