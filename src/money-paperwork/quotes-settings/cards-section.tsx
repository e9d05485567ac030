import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import type { CardPayments } from "@/records/document-settings";
import { sayError } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit-field";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SettingRow, SettingSwitch } from "./setting-row";

const CARD_BRANDS = [
  { key: "visa", label: "Visa" },
  { key: "mastercard", label: "Mastercard" },
  { key: "amex", label: "AMEX" },
];

/** Each of the two has a line of its own, so that quick taps on several switches all count. */
function set(change: { acceptsCards: boolean } | { brands: string[] }): void {
  const shows = [shownIn("documents:cards", (cards) => ({ ...cards, ...change }))];
  saveAtOnce("documents:setCards", change, { of: Object.keys(change).join(), shows }).catch(sayError);
}

/** What invoices say about paying by card. */
export function CardsSection({ cards: { acceptsCards, brands = [], note } }: { cards: CardPayments }) {
  const editNote = () =>
    editField({
      title: "Note with card payments",
      label: "Printed under it on every invoice",
      value: note,
      path: "documents:setCards",
      args: {},
      key: "note",
      hint: "Leave it empty to say nothing more.",
    });
  return (
    <Section title="Card payments">
      <Rows>
        <SettingSwitch
          icon="card-outline"
          title="We take credit cards"
          subtitle="Said on every invoice beside your bank details, with your phone number to call and pay."
          on={acceptsCards}
          onChange={(on) => set({ acceptsCards: on })}
        />
        {acceptsCards &&
          CARD_BRANDS.map(({ key, label }) => {
            const isNamed = brands.includes(key);
            const others = brands.filter((brand) => brand !== key);
            return (
              <SettingSwitch
                key={key}
                icon="card-outline"
                title={label}
                subtitle={isNamed ? "Named on the invoice" : undefined}
                on={isNamed}
                onChange={(on) => set({ brands: on ? [...others, key] : others })}
              />
            );
          })}
        {acceptsCards && (
          <SettingRow
            icon="create-outline"
            title="Note with it"
            subtitle={note || "None. e.g. No surcharge."}
            onPress={editNote}
          />
        )}
      </Rows>
    </Section>
  );
}
