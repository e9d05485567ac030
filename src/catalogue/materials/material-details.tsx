import { readKey } from "@/app-frame/reading/use-rpc";
import { MATERIAL_BASES, type MaterialBasis, type MaterialType } from "@/records/materials";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { changeBasis, sayAxis } from "./change-material";
import { customerWords, sayableAxes } from "./material-words";

const BASES = Object.entries(MATERIAL_BASES) as [MaterialBasis, string][];

/** What a material is called, here and by customers, and how it is bought. */
export function DetailsSection({ material }: { material: MaterialType }) {
  const { _id: typeId, name, basis, category, customerName, notes } = material;
  const choose = useChooser();
  const record = { of: readKey("materialTypes:get", { typeId }) };
  const saved = { path: "materialTypes:saveType", args: { typeId }, record } as const;

  const editName = () =>
    editField({ ...saved, title: "Name", label: "Name", value: name, key: "name", required: true });
  const pickBasis = async () => {
    const options = BASES.map(([key, label]) => ({ key, label, current: key === basis }));
    const picked = await choose({ title: "How is it bought?", options });
    const next = BASES.find(([key]) => key === picked);
    if (next) changeBasis(typeId, next[0]);
  };
  const editCategory = () =>
    editField({ ...saved, title: "Category", label: "Category", value: category, key: "category" });
  const editCustomerName = () =>
    editField({
      ...saved,
      title: "Name for customers",
      label: "Name for customers",
      value: customerName,
      key: "customerName",
      hint: "What customers read on their portal, quotes and invoices, like Kappa. Leave it empty and they read the stock name.",
    });
  const editNotes = () =>
    editField({ ...saved, title: "Notes", label: "Notes", value: notes, key: "notes", multiline: true });

  return (
    <Section title="Material">
      <Rows>
        <Fact label="Name" value={name} onPress={editName} />
        <Fact label="Bought" value={MATERIAL_BASES[basis]} onPress={pickBasis} />
        <Fact label="Category" value={category} onPress={editCategory} />
        <Fact
          label="Customers see"
          value={customerName ? customerWords(material) : "Same as the stock name"}
          onPress={editCustomerName}
        />
        {!!customerName && <SaidInFront material={material} />}
        <Fact label="Notes" value={notes} onPress={editNotes} />
      </Rows>
    </Section>
  );
}

/** Which of its axes customers read before the name. */
function SaidInFront({ material }: { material: MaterialType }) {
  const { _id: typeId, customerOptions = [] } = material;
  const choose = useChooser();
  const axes = sayableAxes(material);
  const isSaid = (key: string) => customerOptions.includes(key);

  const pick = async () => {
    const options = axes.map(({ key, label }) => ({
      key,
      label,
      subtitle: isSaid(key) ? "Said. Tap to leave it out." : "Left out. Tap to say it.",
      current: isSaid(key),
    }));
    const picked = await choose({ title: "Say in front of the name", options });
    if (picked) sayAxis(typeId, picked, !isSaid(picked));
  };

  if (!axes.length) return null;
  const said = axes.filter(({ key }) => isSaid(key)).map(({ label }) => label);
  return <Fact label="Said in front of it" value={said.join(", ") || "Nothing"} onPress={pick} />;
}
