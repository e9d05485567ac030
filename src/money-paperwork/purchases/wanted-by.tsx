import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type Day, dayOf, momentAt } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { DayButton } from "@/screen-kit/days/day-button";
import { confirm } from "@/screen-kit/dialogs";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { wantedAt } from "./order-words";

type WantedByParams = {
  purchaseId: string;
  /** When it is wanted by now, as it is kept; empty without a day. */
  value: string;
};

function dayIn(value: string): Day {
  const at = new Date(/^\d+$/.test(value) ? (wantedAt({ expectedAt: Number(value) }) ?? 0) : value);
  return dayOf(Number.isNaN(at.getTime()) ? new Date() : at);
}

/** The day that an order is wanted by. */
export function WantedBy() {
  const { purchaseId, value = "" } = useLocalSearchParams<WantedByParams>();
  const [day, setDay] = useState<Day>(() => dayIn(value));
  const {
    save: send,
    leave,
    busy,
  } = useFormScreen({
    changed: day !== dayIn(value),
    async save(clears: boolean) {
      const isSure = !clears || (await confirm("Clear the date?", "The order will have no wanted-by date.", "Clear"));
      if (!isSure) return false;
      const expectedAt = clears ? undefined : momentAt(day, "00:00").getTime();
      await save("purchases:update", { purchaseId, ...(clears ? { clearExpected: true } : { expectedAt }) }).catch(
        didItLand("purchases:get", { purchaseId }, (order) => order.expectedAt === expectedAt),
      );
      return true;
    },
  });
  return (
    <Page>
      <DayButton day={day} onChange={setDay} />
      <Button label="Save" busy={busy} onPress={() => send(false)} />
      {value !== "" && <Button label="Clear the date" kind="danger" disabled={busy} onPress={() => send(true)} />}
      <Button label="Cancel" kind="plain" onPress={leave} />
    </Page>
  );
}
