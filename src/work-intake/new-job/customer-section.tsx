import { useRpc } from "@/app-frame/reading/use-rpc";
import { Field } from "@/screen-kit/field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { usePushesOn, useRowsLeave } from "@/screen-kit/page/page-top";
import { contactName } from "@/screen-kit/people/person-words";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { LateHint } from "./late-hint";
import type { Picked } from "./new-job-params";

interface CustomerSectionProps {
  customer?: Picked;
  onChange: (customer: Picked | undefined) => void;
  /** What is typed to find them. */
  sought: string;
  onSeek: (typed: string) => void;
  onAdd: (name: string) => void;
  /** A company is being added; until then nobody else can be picked. */
  adding: boolean;
  /** Whom the job is for when nobody is picked. */
  note?: string;
}

/** Whom the new job is for. */
export function CustomerSection({ customer, onChange, ...find }: CustomerSectionProps) {
  // The list goes once somebody is picked, and a second tap would take them off again, or start the job.
  useRowsLeave(Number(!!customer));
  if (!customer) return <FindCustomer onPick={onChange} {...find} />;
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

interface FindCustomerProps extends Omit<CustomerSectionProps, "customer" | "onChange"> {
  onPick: (customer: Picked) => void;
}

function FindCustomer({ onPick, sought, onSeek, onAdd, adding, note }: FindCustomerProps) {
  const name = sought.trim();
  const text = useTypingPause(name);
  const isSearch = text.length > 1;
  const recent = useRpc("entities:recentCompanies", { limit: 6 }).data;
  const matches = useRpc("entities:search", isSearch ? { text, kind: "company", limit: 8 } : null, {
    placeholderData: (before) => before ?? recent,
  });
  const companies = (isSearch ? matches.data : recent) ?? [];
  usePushesOn(companies.length);
  // Until the search has ended, the company may be on file.
  const isNew = isSearch && name === text && !matches.isLoading && !matches.isPlaceholderData;
  return (
    <Section title="Customer" plain>
      {note && <LateHint words={note} />}
      <Field
        label="Find a customer"
        placeholder="Company name"
        value={sought}
        onChangeText={onSeek}
        autoCapitalize="words"
        autoCorrect={false}
      />
      {(companies.length > 0 || isNew) && (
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
                  onPress={adding ? undefined : () => onPick(picked)}
                />
              );
            })}
            {isNew && (
              <Row
                left={<RowIcon icon="add" />}
                title={`Add "${name}" as a new customer`}
                detail={adding ? "Adding…" : undefined}
                whole
                chevron={false}
                onPress={() => onAdd(name)}
              />
            )}
          </Rows>
        </Section>
      )}
    </Section>
  );
}
