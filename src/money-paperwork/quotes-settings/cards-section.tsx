import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { CARD_BRANDS, type CardPayments } from "@/records/document-settings";
import { toggledTo } from "@/records/toggled";
import { editField } from "@/screen-kit/edit/edit-field";
import { Rows } from "@/screen-kit/rows";
import { holds } from "@/screen-kit/saving/save-values";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { SettingRow, SettingSwitch } from "./setting-row";

/** What invoices say about paying by card. */
export function CardsSection({ cards: { acceptsCards, brands = [], note } }: { cards: CardPayments }) {
  const editNote = () =>
    editField({
      title: "Note with card payments",
      label: "Printed under it on every invoice",
      value: note,
      path: "documents:setCards",
      args: {},
      record: { of: readKey("documents:cards") },
      key: "note",
      hint: "Leave it empty to say nothing more.",
    });
  const { run: set, busy } = useAction(async (on: boolean, brand?: string) => {
    const change = brand
      ? { brands: toggledTo((await readNow("documents:cards")).brands ?? [], brand, on) }
      : { acceptsCards: on };
    await save("documents:setCards", change).catch(didItLand("documents:cards", {}, (now) => holds(now, change)));
  });
  return (
    <Section title="Card payments">
      <Rows>
        <SettingSwitch
          icon="card-outline"
          title="We take credit cards"
          subtitle="Said on every invoice beside your bank details, with your phone number to call and pay."
          on={acceptsCards}
          disabled={busy}
          onChange={(on) => set(on)}
        />
        {acceptsCards &&
          CARD_BRANDS.map(({ key, label }) => {
            const isNamed = brands.includes(key);
            return (
              <SettingSwitch
                key={key}
                icon="card-outline"
                title={label}
                spokenTitle={`We take ${label}`}
                subtitle={isNamed ? "Named on the invoice" : undefined}
                on={isNamed}
                disabled={busy}
                onChange={(on) => set(on, key)}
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
