import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { amount as readAmount } from "@/records/amount";
import type { Invoice } from "@/records/invoices";
import { PAYMENT_METHODS, type PaymentMethod } from "@/records/payments";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Labelled } from "@/screen-kit/labelled";
import { useBroughtUp } from "@/screen-kit/page-top";
import { SideBySide } from "@/screen-kit/side-by-side";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { dateAs } from "@/screen-kit/words";
import { Chips } from "./chips";
import { type PaidOn, paidAt } from "./typed-day";
import type { useRecordPayment } from "./use-record-payment";

const DAYS: { key: PaidOn; label: string }[] = [
  { key: "today", label: "Today" },
  { key: "yesterday", label: "Yesterday" },
  { key: "other", label: "Another day" },
];

const METHODS = (Object.keys(PAYMENT_METHODS) as PaymentMethod[]).map((key) => ({ key, label: PAYMENT_METHODS[key] }));

interface PaymentFormProps {
  invoice: Invoice;
  /** Calls back once it is noted. */
  onRecord: ReturnType<typeof useRecordPayment>["record"];
  onClose: () => void;
}

/** Notes money that has come in against an invoice. */
export function PaymentForm({ invoice, onRecord, onClose }: PaymentFormProps) {
  const [paid, setPaid] = useState(() => invoice.outstanding?.toFixed(2) ?? "");
  const [on, setOn] = useState<PaidOn>("today");
  const [typedDay, setTypedDay] = useState(() => dateAs(Date.now(), "dd/MM/yyyy"));
  const [method, setMethod] = useState<PaymentMethod>("bank");
  const [reference, setReference] = useState("");
  const recording = useAction(async () => {
    const amount = readAmount(paid) ?? 0;
    if (amount <= 0) throw new Error("How much came in? Type the amount that was paid.");
    const at = paidAt(on, typedDay, Date.now());
    await onRecord({ amount, at, method, reference: reference.trim() || undefined }, onClose);
  });
  return (
    <View {...useBroughtUp()} style={styles.form}>
      <Field
        label={invoice.gst ? "Amount paid (inc GST)" : "Amount paid"}
        value={paid}
        onChangeText={setPaid}
        inputMode="decimal"
        autoFocus
        selectTextOnFocus
        hint="This notes money that has come in. It doesn't charge the customer."
      />
      <Labelled label="Paid on">
        <Chips options={DAYS} value={on} onChange={setOn} />
      </Labelled>
      {on === "other" && (
        <Field
          label="Day it came in"
          value={typedDay}
          onChangeText={setTypedDay}
          placeholder="dd/mm/yyyy"
          // This keypad has a full stop and a dash, which part a day as well as a slash.
          keyboardType="numeric"
          selectTextOnFocus
          hint="Day, month and year, like 14/10/2026."
        />
      )}
      <Labelled label="How it was paid">
        <Chips options={METHODS} value={method} onChange={setMethod} />
      </Labelled>
      <Field
        label="Their reference (optional)"
        value={reference}
        onChangeText={setReference}
        placeholder="Remittance or receipt number"
        autoCorrect={false}
        autoCapitalize="none"
      />
      <SideBySide>
        <Button label="Not now" kind="secondary" disabled={recording.busy} onPress={onClose} />
        <Button label="Record" busy={recording.busy} onPress={recording.run} />
      </SideBySide>
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: space.lg, paddingVertical: space.sm } });
