import { useRpc } from "@/app-frame/reading/use-rpc";
import type { EntityHit } from "@/records/contacts";
import { PickRows } from "@/screen-kit/choosing/pick-rows";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { contactName } from "@/screen-kit/people/person-words";
import { Row, RowIcon } from "@/screen-kit/row";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { aboutHit, contactRows } from "./contact-rows";
import type { LinkMode, Picked } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";

const WORDS = {
  company: {
    placeholder: "Company name",
    hint: "Type part of the company's name.",
    nobody: "No company by that name",
    instead: "Check the spelling, or add the company first from Contacts.",
  },
  person: {
    placeholder: "Their name or email",
    hint: "Type part of their name.",
    nobody: "Nobody by that name",
    instead: "Check the spelling, or go back and use Add to make someone new.",
  },
};

interface PickContactProps {
  mode: LinkMode;
  params: LinkContactParams;
  typed: string;
  onType: (text: string) => void;
  onPick: (picked: Picked) => Promise<void>;
  onNew: () => void;
}

/** Finds somebody on file. */
export function PickContact({ mode, params, typed, onType, onPick, onNew }: PickContactProps) {
  const { picks, addLabel, fromCustomer } = mode;
  const { name, customerId, customerName } = params;
  const text = useTypingPause(typed.trim());
  const isSearch = text.length > 1;

  const people = useRpc("entities:peopleAt", fromCustomer && customerId ? { companyId: customerId } : null);
  const recent = useRpc("entities:recentCompanies", picks === "company" && !isSearch ? { limit: 8 } : null);
  const matches = useRpc("entities:find", isSearch ? { text, kind: picks, limit: 12, recent: false } : null);
  const { data, isLoading } = isSearch ? matches : recent;
  const { atCustomer, hits, near } = contactRows(params, text, people.data, data);
  const rowOf = (hit: EntityHit) => {
    const named = { _id: hit._id, name: contactName(hit) };
    return { key: hit._id, title: named.name, subtitle: aboutHit(hit, picks), choice: named };
  };

  return (
    <>
      <Field
        label={mode.label(name || undefined)}
        placeholder={addLabel ? "Search people or type a new name" : WORDS[picks].placeholder}
        value={typed}
        onChangeText={onType}
        autoFocus
        autoCorrect={false}
      />
      <PickRows title={`At ${customerName || "the customer"}`} rows={atCustomer.map(rowOf)} onPick={onPick} />
      <PickRows title={isSearch ? "Matches" : "Recent customers"} rows={hits.map(rowOf)} onPick={onPick} />
      <PickRows title="Did you mean…?" rows={near.map(rowOf)} onPick={onPick} />
      {isLoading && <Loading />}
      {!isLoading && !hits.length && !near.length && (
        <NobodyFound mode={mode} isSearch={isSearch} hasOthers={atCustomer.length > 0} />
      )}
      {!!addLabel && (
        <Section>
          <Row
            left={<RowIcon icon="person-add-outline" />}
            title={typed.trim() ? `Add “${typed.trim()}” as someone new` : "Add someone new"}
            onPress={onNew}
          />
        </Section>
      )}
    </>
  );
}

interface NobodyFoundProps {
  mode: LinkMode;
  isSearch: boolean;
  /** Others are offered above. */
  hasOthers: boolean;
}

/** Says what to do next, unless the rows around it do. */
function NobodyFound({ mode: { picks, addLabel }, isSearch, hasOthers }: NobodyFoundProps) {
  const { hint, nobody, instead } = WORDS[picks];
  if (isSearch && !addLabel) return <Empty icon="search-outline" title={nobody} body={instead} />;
  return !isSearch && !hasOthers && <Hint>{hint}</Hint>;
}
