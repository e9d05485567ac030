import { readKey } from "@/app-frame/reading/use-rpc";
import { PRICE_BASES, type Process } from "@/records/processes";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { editField } from "@/screen-kit/edit/edit-field";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useActions } from "@/screen-kit/use-action";
import { money } from "@/screen-kit/words";
import { changeProcess } from "./change-process";
import { asLabel, priceWords } from "./process-words";

/** No way of charging has such a key. */
const NO_PRICE = "\0none";

/** What each step of a process adds to a line's price. */
export function PriceSection({ process: { _id: processId, price } }: { process: Process }) {
  const choose = useChooser();
  const { run: change } = useActions();
  // A price is saved as a whole, and somebody else may have changed the rest of it meanwhile.
  const priceNow = { of: readKey("processes:get", { processId }), at: ["process", "price"] };

  const pickBasis = async () => {
    const picked = await choose({
      title: "How it's charged",
      options: [
        { key: NO_PRICE, label: "No price", subtitle: "Its steps add nothing to a line's price", current: !price },
        ...PRICE_BASES.map(({ key, label }) => ({ key, label: asLabel(label), current: key === price?.basis })),
      ],
    });
    if (picked === NO_PRICE && price) change(() => changeProcess(processId, { price: null }));
    const basis = PRICE_BASES.find(({ key }) => key === picked);
    if (basis) editRate(basis);
  };
  const editRate = ({ key: basis, label, unit }: (typeof PRICE_BASES)[number]) =>
    editField({
      title: "Rate",
      label: `Its rate, ex GST, ${label}`,
      value: basis === price?.basis ? price.rate : undefined,
      path: "processes:save",
      args: { processId, price: { basis, ...(price?.minimum && { minimum: price.minimum }) } },
      record: { ...priceNow, along: ["price.minimum"] },
      key: "price.rate",
      number: true,
      required: true,
      hint: `What each ${unit} adds to a line's price, on top of its materials.`,
    });
  const editMinimum = ({ basis, rate, minimum }: NonNullable<typeof price>) =>
    editField({
      title: "At least, per line",
      label: "The least a line is charged for it, ex GST",
      value: minimum || undefined,
      path: "processes:save",
      args: { processId, price: { basis, rate } },
      record: { ...priceNow, along: ["price.basis", "price.rate"] },
      key: "price.minimum",
      number: true,
      hint: "Leave it empty for no minimum.",
    });

  return (
    <Section
      title="Price"
      note="What each step of it adds to a line's price, on top of its materials. A step can have its own rate instead."
    >
      <Rows>
        <Row title="Charged" subtitle={price ? priceWords(price) : "No price"} onPress={pickBasis} />
        {price && (
          <Row
            title="At least, per line"
            subtitle={price.minimum ? money(price.minimum, true) : "No minimum"}
            onPress={() => editMinimum(price)}
          />
        )}
      </Rows>
    </Section>
  );
}
