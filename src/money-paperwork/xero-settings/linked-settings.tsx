import { useRpc } from "@/app-frame/reading/use-rpc";
import type { XeroStatus } from "@/records/xero";
import { Hint } from "@/screen-kit/hint";
import { Icon } from "@/screen-kit/icon";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { day } from "@/screen-kit/words";
import { useXeroSettings } from "./use-xero-settings";
import { CODE_ROWS, type CodeSetting, codeWords, invoicesIn, unmatchedWords } from "./xero-words";

/** How invoices, payments and bills go between the two. */
export function LinkedSettings({ status }: { status: XeroStatus }) {
  const { faint } = useTheme();
  const today = useToday();
  const { mayChange = false, settings = {}, unmatched = [] } = status;
  const { data: choices } = useRpc("xero:choices", mayChange ? {} : null);
  const { busy, set, pick, pickInvoicesIn } = useXeroSettings(status, choices);
  const { title, detail, key: madeIn } = invoicesIn(settings.invoicesIn);
  const codeRow = (setting: CodeSetting) => {
    const { title, from, unset } = CODE_ROWS[setting];
    return (
      <Row
        title={title}
        subtitle={codeWords(settings[setting], choices?.[from] ?? [], unset)}
        onPress={mayChange ? () => pick(setting) : undefined}
      />
    );
  };
  const toggle = { disabled: busy || !mayChange };
  const numbering =
    madeIn === "xero" ? "it goes to Xero and takes Xero's next number" : "it goes to Xero under the same number";
  return (
    <>
      <Section
        title="Where you make invoices"
        note="Pick the one your customers know. You can change it later; invoices already made keep their numbers."
      >
        <Rows>
          <Row
            title="Invoices are made and numbered"
            subtitle={`${title}. ${detail}`}
            whole
            onPress={mayChange ? pickInvoicesIn : undefined}
          />
        </Rows>
      </Section>
      {madeIn === "xero" && unmatched.length > 0 && (
        <Section note="In Xero but not on a job yet. Write the job or quote number, or their PO, on the invoice in Xero (the Reference is easiest) and it comes onto the job by itself.">
          <CappedRows
            list={unmatched}
            max={20}
            rowKey={({ xeroId }) => xeroId}
            noun={{ one: "invoice", many: "invoices" }}
            render={(invoice) => (
              <Row
                title={invoice.number ?? "No number"}
                subtitle={unmatchedWords(invoice)}
                right={<Icon name="help-circle-outline" size={20} color={faint} />}
              />
            )}
          />
        </Section>
      )}
      <Section
        title="How invoices go to Xero"
        note={`When you issue an invoice${madeIn === "xero" ? " in Zovri" : ""} ${numbering}. Cancel it here and it's voided in Xero. Change it here and it changes there, as long as nothing is paid on it in Xero.`}
      >
        <Rows>
          <SwitchRow
            title="Approved in Xero"
            subtitle={
              settings.invoiceStatus === "AUTHORISED"
                ? "They arrive approved, owing and ready to send from Xero"
                : "They arrive as drafts, to check and approve in Xero"
            }
            on={settings.invoiceStatus === "AUTHORISED"}
            {...toggle}
            onChange={(on) => set({ invoiceStatus: on ? "AUTHORISED" : "DRAFT" })}
          />
          {codeRow("salesAccount")}
          {codeRow("taxType")}
        </Rows>
      </Section>
      <Hint>
        {settings.since
          ? `Invoices issued from ${day(settings.since, today)} go by themselves. An earlier one can be sent from its job's money.`
          : "Every issued invoice goes by itself."}
      </Hint>
      <Section
        title="Payments"
        note="Money marked paid in Xero, and credit notes put against an invoice there, show as paid on the job within a minute or so. That's the best way: your bank feed matches it in Xero."
      >
        <Rows>{codeRow("paymentAccount")}</Rows>
      </Section>
      <Section
        title="Supplier bills"
        note="A purchase order goes to Xero as a draft bill from its supplier when it's marked arrived. Check it against the supplier's own invoice and approve it in Xero."
      >
        <Rows>
          <SwitchRow
            title="Arrived orders become draft bills"
            on={settings.bills ?? false}
            {...toggle}
            onChange={(bills) => set({ bills })}
          />
          {settings.bills && codeRow("purchaseAccount")}
          {settings.bills && codeRow("purchaseTaxType")}
        </Rows>
      </Section>
    </>
  );
}
