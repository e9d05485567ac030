import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { PROCESS_TYPES, type Process } from "@/records/processes";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { sayErrorAs } from "@/screen-kit/dialogs";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useAction, useActions } from "@/screen-kit/use-action";
import { changeProcess } from "./change-process";
import { artworkNote, kindOf } from "./process-words";

/** No role has such a key. */
const ANYONE = "\0anyone";

/** Which kind of step it is, who does it and what it asks for. */
export function UseSection({ process }: { process: Process }) {
  const { _id: processId, type, sides = false, artwork = false, prints = false } = process;
  const choose = useChooser();
  const { run: change, busy } = useActions();
  const kind = kindOf(process);

  const pickKind = async () => {
    const options = PROCESS_TYPES.map(({ key, label, hint }) => ({
      key,
      label,
      subtitle: hint,
      current: key === type,
    }));
    const picked = await choose({ title: "Kind of step", options });
    if (picked && picked !== type) change(() => changeProcess(processId, { type: picked }));
  };

  return (
    <Section title="How it's used" note={artworkNote(process)}>
      <Rows>
        <Row title="Kind of step" subtitle={kind ? `${kind.label} · ${kind.hint}` : "Not said"} onPress={pickKind} />
        <DoneBy process={process} />
        {type === "production" && (
          <SwitchRow
            title="Asks single or double sided"
            on={sides}
            disabled={busy}
            onChange={(on) => change(() => changeProcess(processId, { sides: on }))}
          />
        )}
        {type === "production" && (
          <SwitchRow
            title="Needs artwork"
            subtitle="The customer approves the proof first. A CNC or cutter that works from their file needs it too."
            whole
            on={artwork}
            disabled={busy}
            onChange={(on) => change(() => changeProcess(processId, { artwork: on }))}
          />
        )}
        {type === "production" && artwork && (
          <SwitchRow
            title="It prints"
            subtitle="Off for a CNC, router or cutter."
            on={prints}
            disabled={busy}
            onChange={(on) => change(() => changeProcess(processId, { prints: on }))}
          />
        )}
      </Rows>
    </Section>
  );
}

function DoneBy({ process: { _id: processId, role } }: { process: Process }) {
  const roles = useRpc("orgs:roles").data;
  const { run: change } = useActions();
  const choose = useChooser();
  const { run: pick } = useAction(
    async () => {
      const known = roles ?? (await readNow("orgs:roles"));
      const options = [
        { key: ANYONE, label: "Anyone", current: !role },
        ...known.map(({ key, name }) => ({ key, label: name, current: key === role })),
      ];
      const picked = await choose({ title: "Done by", options });
      if (picked) change(() => changeProcess(processId, { role: picked === ANYONE ? "" : picked }));
    },
    (error) => sayErrorAs("Couldn't load the roles", error),
  );
  const name = roles?.find(({ key }) => key === role)?.name;
  return <Row title="Done by" subtitle={role ? (name ?? role) : "Anyone"} onPress={pick} />;
}
