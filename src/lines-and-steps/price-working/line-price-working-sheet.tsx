import { useRpc } from "@/app-frame/reading/use-rpc";
import { PriceWorkingSheet } from "./price-working-sheet";

interface LinePriceWorkingSheetProps {
  lineId: string;
  visible: boolean;
  onClose: () => void;
}

/** How the price of a line was worked out; asked for only once somebody looks. */
export function LinePriceWorkingSheet({ lineId, visible, onClose }: LinePriceWorkingSheetProps) {
  const { data, error, isLoading } = useRpc("lines:priceWorking", visible ? { lineId } : null);
  const { working, total, changed, byHand, note } = data ?? {};
  return (
    <PriceWorkingSheet
      working={working}
      total={working && total}
      changed={changed}
      note={error?.message ?? byHand ?? note}
      loading={isLoading}
      visible={visible}
      onClose={onClose}
    />
  );
}
