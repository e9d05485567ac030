import { useRpc } from "@/app-frame/reading/use-rpc";
import type { MaterialType } from "@/records/materials";
import type { Process } from "@/records/processes";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { allowMaterial } from "./change-process";

/** The materials that its steps may bring in. Those that the business no longer has stay on it, unseen. */
export function MaterialsSection({ process }: { process: Process }) {
  const { _id: processId, name, materials = [] } = process;
  const read = useRpc("materialTypes:list");
  const choose = useChooser();

  const add = async (types: MaterialType[]) => {
    const options = types
      .filter(({ _id, archived }) => !archived && !materials.includes(_id))
      .map((type) => ({ key: type._id, label: type.name, subtitle: type.category }));
    const title = "A material it can use";
    const picked = await choose({ title, options, search: true, empty: "Every material is on it already." });
    if (picked) allowMaterial(processId, picked, true);
  };
  const takeOff = async (type: MaterialType) => {
    const message = "Its steps stop offering it. Lines already using it keep it.";
    if (await confirm(`Take ${type.name} off ${name}?`, message, "Take off")) allowMaterial(processId, type._id, false);
  };

  const { data: types } = read;
  const known = materials.flatMap((id) => types?.find(({ _id }) => _id === id) ?? []);
  return (
    <Section
      title="Materials it can use"
      note="Pick the ones it uses and its steps offer only those. Left empty, a step can bring in any material, or none and work on what came before (cutting, packing)."
      action={
        types && <TextAction label="Add" accessibilityLabel="Add a material" icon="add" onPress={() => add(types)} />
      }
      plain={!known.length}
    >
      <Loaded read={read}>
        {() => (
          <Rows>
            {known.map((type) => (
              <Row
                key={type._id}
                title={type.name}
                subtitle={type.category}
                right={<RemoveButton label={`Take ${type.name} off`} onPress={() => takeOff(type)} />}
              />
            ))}
          </Rows>
        )}
      </Loaded>
    </Section>
  );
}
