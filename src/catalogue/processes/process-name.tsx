import { readKey } from "@/app-frame/reading/use-rpc";
import type { Process } from "@/records/processes";
import { editField } from "@/screen-kit/edit/edit-field";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { makesSomething } from "./process-words";

/** What a process is called, and the words that its steps start with. */
export function NameSection({ process }: { process: Process }) {
  const { _id: processId, name, description, verb, verbAfter, ownVerb, ownVerbAfter } = process;
  const record = { of: readKey("processes:get", { processId }), at: ["process"] };
  const saved = { path: "processes:save", args: { processId }, record } as const;
  const fallback = verb || name;

  const editName = () =>
    editField({ ...saved, title: "Name", label: "Name", value: name, key: "name", required: true });
  const editDescription = () =>
    editField({
      ...saved,
      title: "In short",
      label: "One line about this step",
      value: description,
      key: "description",
    });
  const editVerb = () => {
    const word = verb || "Cut";
    editField({
      ...saved,
      title: "What it does",
      label: "The word its steps start with",
      value: ownVerb,
      key: "verb",
      hint: `Its steps read "${word} board", and go in the ${word} column on each job's Production tab, with every process that has the same word. Leave it empty for "${fallback}".`,
    });
  };
  const editVerbAfter = () =>
    editField({
      ...saved,
      title: "To what came before",
      label: "The word when it works on what came off the step before",
      value: ownVerbAfter,
      key: "verbAfter",
      hint: `For a step that brings nothing in: "${verbAfter || "Trim"} vinyl". Leave it empty to use "${fallback}".`,
    });

  return (
    <Section title="Name">
      <Rows>
        <Row title="Name" subtitle={name} whole onPress={editName} />
        <Row title="In short" subtitle={description} whole onPress={editDescription} />
        {makesSomething(process) && <Row title="What it does" subtitle={verb} onPress={editVerb} />}
        {makesSomething(process) && <Row title="To what came before" subtitle={verbAfter} onPress={editVerbAfter} />}
      </Rows>
    </Section>
  );
}
