import { StyleSheet, View } from "react-native";
import { amount as readAmount } from "@/records/amount";
import type { Invoice } from "@/records/invoices";
import { PAYMENT_METHODS, type PaymentMethod } from "@/records/payments";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Labelled } from "@/screen-kit/labelled";
import { useBroughtUp } from "@/screen-kit/page/page-top";
import { useKept } from "@/screen-kit/saving/use-kept";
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

/** A payment while it is typed. */
export interface TypedPayment {
  paid: string;
  on: PaidOn;
  day: string;
  method: PaymentMethod;
  reference: string;
  /** The payments that the user saw as the form opened. */
  seen: string[];
}

/** The form as it opens: all that is owing has come in today. */
export const newPayment = ({ outstanding, payments }: Invoice): TypedPayment => ({
  paid: outstanding?.toFixed(2) ?? "",
  on: "today",
  day: dateAs(Date.now(), "dd/MM/yyyy"),
  method: "bank",
  reference: "",
  seen: payments.map(({ _id }) => _id),
});

interface PaymentFormProps {
  invoice: Invoice;
  payment: TypedPayment;
  onChange: (payment: TypedPayment) => void;
  /** It opens on a tap, and wasn't just left standing there. */
  isNew: boolean;
  /** Calls back once it is noted. */
  onRecord: ReturnType<typeof useRecordPayment>["record"];
  onClose: () => void;
}

/** Notes money that has come in against an invoice. */
export function PaymentForm({ invoice, payment, onChange, isNew, onRecord, onClose }: PaymentFormProps) {
  const { paid, on, day, method, reference, seen } = payment;
  const change = (changes: Partial<TypedPayment>) => onChange({ ...payment, ...changes });
  const [isOnItsWay, setOnItsWay] = useKept(`payment on its way to ${invoice._id}`, false);
  const { run: record } = useAction(async () => {
    const amount = readAmount(paid) ?? 0;
    if (amount <= 0) throw new Error("How much came in? Type the amount that was paid.");
    const at = paidAt(on, day, Date.now());
    setOnItsWay(true);
    const received = { amount, at, method, reference: reference.trim() || undefined };
    await onRecord(received, seen, onClose).finally(() => setOnItsWay(false));
  });
  return (
    <View {...useBroughtUp(isNew)} style={styles.form}>
      <Field
        label={invoice.gst ? "Amount paid (inc GST)" : "Amount paid"}
        value={paid}
        onChangeText={(typed) => change({ paid: typed })}
        inputMode="decimal"
        autoFocus={isNew}
        selectTextOnFocus
        hint="This notes money that has come in. It doesn't charge the customer."
      />
      <Labelled label="Paid on">
        <Chips options={DAYS} value={on} onChange={(picked) => change({ on: picked })} />
      </Labelled>
      {on === "other" && (
        <Field
          label="Day it came in"
          value={day}
          onChangeText={(typed) => change({ day: typed })}
          placeholder="dd/mm/yyyy"
          // This keypad has a full stop and a dash, which part a day as well as a slash.
          keyboardType="numeric"
          selectTextOnFocus
          hint="Day, month and year, like 14/10/2026."
        />
      )}
      <Labelled label="How it was paid">
        <Chips options={METHODS} value={method} onChange={(picked) => change({ method: picked })} />
      </Labelled>
      <Field
        label="Their reference (optional)"
        value={reference}
        onChangeText={(typed) => change({ reference: typed })}
        placeholder="Remittance or receipt number"
        autoCorrect={false}
        autoCapitalize="none"
      />
      <SideBySide>
        <Button label="Not now" kind="secondary" disabled={isOnItsWay} onPress={onClose} />
        <Button label="Record" busy={isOnItsWay} onPress={record} />
      </SideBySide>
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: space.lg, paddingVertical: space.sm } });
