import { openAddress } from "@/app-frame/opening/open-screen";
import type { FeedCounts } from "@/records/access";
import { Badge } from "@/screen-kit/badge";
import { Row, RowIcon } from "@/screen-kit/row";
import { useAction } from "@/screen-kit/use-action";
import { waitingBehind } from "../waiting";
import { type MoreEntry, menuPageOf } from "./more-entry";

interface EntryRowProps {
  entry: MoreEntry;
  counts: FeedCounts;
  /** Lets an owner choose who has a page in their menu. */
  onHold?: (page: string) => Promise<void>;
}

export function EntryRow({ entry, counts, onHold }: EntryRowProps) {
  const { key, icon, title, subtitle, app, colour } = entry;
  const { count: waiting, urgent } = waitingBehind(key, counts);
  const page = menuPageOf(entry);
  const { run } = useAction(async (held: string) => onHold?.(held));
  const hold = onHold && page !== undefined ? () => run(page) : undefined;
  return (
    <Row
      title={title}
      subtitle={subtitle}
      whole
      left={<RowIcon icon={icon} color={colour} />}
      right={waiting ? <Badge count={waiting} urgent={urgent} /> : undefined}
      rightLabel={waiting ? String(waiting) : undefined}
      onPress={() => openAddress(app)}
      onLongPress={hold}
      holdLabel={hold && "Who has it in their menu"}
    />
  );
}
