import { useState } from "react";
import { useRpc } from "@/app-frame/use-rpc";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { contactName } from "@/screen-kit/person-words";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { useTypingPause } from "@/screen-kit/use-typing-pause";
import type { Picked } from "./new-job-params";
import { useAddCustomer } from "./use-add-customer";

interface CustomerSectionProps {
  customer?: Picked;
  onChange: (customer: Picked | undefined) => void;
  /** Whom the job is for when nobody is picked. */
  note?: string;
}

/** Whom the new job is for. */
export function CustomerSection({ customer, onChange, note }: CustomerSectionProps) {
  if (!customer) return <FindCustomer note={note} onPick={onChange} />;
  return (
    <Section title="Customer">
      <Row
        left={<RowIcon icon="business-outline" />}
        title={customer.name}
        subtitle="Tap to change"
        whole
        chevron={false}
        onPress={() => onChange(undefined)}
      />
    </Section>
  );
}

function FindCustomer({ note, onPick }: { note?: string; onPick: (customer: Picked) => void }) {
  const [typed, setTyped] = useState("");
  const name = typed.trim();
  const text = useTypingPause(name);
  const isSearch = text.length > 1;
  const recent = useRpc("entities:recentCompanies", isSearch ? null : { limit: 6 });
  const matches = useRpc("entities:search", isSearch ? { text, kind: "company", limit: 8 } : null);
  const companies = (isSearch ? matches : recent).data ?? [];
  const addCustomer = useAddCustomer();
  const { run: add, busy } = useAction(async () => onPick(await addCustomer(name)));
  return (
    <Section title="Customer" plain>
      {note && <Hint>{note}</Hint>}
      <Field
        label="Find a customer"
        placeholder="Company name"
        value={typed}
        onChangeText={setTyped}
        autoCapitalize="words"
        autoCorrect={false}
      />
      <Section>
        <Rows>
          {companies.map((company) => {
            const picked = { _id: company._id, name: contactName(company) };
            return (
              <Row
                key={picked._id}
                title={picked.name}
                subtitle={company.domain}
                whole="names"
                chevron={false}
                onPress={() => onPick(picked)}
              />
            );
          })}
          {name.length > 1 && (
            <Row
              left={<RowIcon icon="add" />}
              title={`Add "${name}" as a new customer`}
              detail={busy ? "Adding…" : undefined}
              whole
              chevron={false}
              onPress={add}
            />
          )}
        </Rows>
      </Section>
    </Section>
  );
}
