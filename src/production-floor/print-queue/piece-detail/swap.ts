import { queryCache } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Queue, QueueEntry } from "@/records/floor";
import type { Machine } from "@/records/machines";
import { valueLabel } from "@/records/material-picks";
import type { MaterialType } from "@/records/materials";
import type { Process } from "@/records/processes";
import type { StepMaterial } from "@/records/steps";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import { readToAsk } from "@/screen-kit/dialogs";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { QUEUE } from "../../queue-saves";

/** What the workshop has to make pieces on and of. */
interface Known {
  processes: readonly Process[];
  machines: readonly Machine[];
  types: readonly MaterialType[];
}

interface Asking {
  choose: ReturnType<typeof useChooser>;
  inFront: () => Promise<void>;
}

const machinesFor = ({ allowed }: QueueEntry, processId: string, machines: readonly Machine[]): Machine[] =>
  machines.filter(
    ({ _id, processes = [] }) =>
      processes.some((process) => process._id === processId) &&
      (!allowed?.equipment?.length || allowed.equipment.includes(_id)),
  );

/** Whether there is anything else that a piece could be made on or from. */
export const canSwap = (entry: QueueEntry, machines: readonly Machine[] = []): boolean =>
  machinesFor(entry, entry.processId, machines).length > 1 ||
  (entry.allowed?.machines.length ?? 0) > 1 ||
  (entry.allowed?.types.length ?? 0) > 1;

const ALL_PARTS = "__all";

/** On a slow signal somebody may want to swap a piece before all that there is has been read. */
async function allKnown({ processes, machines, types }: Partial<Known>): Promise<Known> {
  const readMachines = async () => (await readNow("equipment:list")).equipment;
  const [allProcesses, allMachines, allTypes] = await Promise.all([
    processes ?? readNow("processes:list"),
    machines ?? readMachines(),
    types ?? readNow("materialTypes:list"),
  ]);
  return { processes: allProcesses, machines: allMachines, types: allTypes };
}

/** Asks what a piece is to be made on and from instead, and has it changed. Closing a question changes nothing. */
export async function swapPiece(entry: QueueEntry, soFar: Partial<Known>, { choose, inFront }: Asking): Promise<void> {
  const { stepId, parts = [] } = entry;
  const known = await readToAsk(() => allKnown(soFar), inFront);
  if (!known) return;
  const ask: Ask = (title, options) => choose({ title, options });
  const process = await askProcess(entry, known, ask);
  if (process === null) return;
  const machine = await askMachine(entry, process, known, ask);
  if (machine === null) return;
  const material = await askMaterial(entry, process, known, ask);
  if (material === null) return;
  const part = parts.length > 1 ? await ask("Which parts", partChoices(parts)) : ALL_PARTS;
  if (part === null) return;

  const changes = {
    ...(process !== entry.processId && { processId: process }),
    ...(machine && machine !== entry.equipmentId && { equipmentId: machine }),
    ...(material && { material }),
  };
  if (!Object.keys(changes).length) return;
  const swap = { stepId, ...changes, ...(part !== ALL_PARTS && { partIds: [part] }) };

  const isAsAsked = (one: QueueEntry) =>
    one.processId === process &&
    (!swap.equipmentId || one.equipmentId === swap.equipmentId) &&
    (!material || isMadeOf(one, material));
  const before = queryCache.getQueryData(QUEUE)?.entries.map((one) => one.stepId) ?? [];

  /** After a lost answer: whether it was changed. A single part gets a step of its own; without one, nobody knows. */
  function isSwapped({ entries }: Queue) {
    if (swap.partIds)
      return (
        entries.some((one) => one.item._id === part && !before.includes(one.stepId) && isAsAsked(one)) || undefined
      );
    const now = entries.find((other) => other.stepId === stepId);
    return now && isAsAsked(now);
  }
  await save("routes:swap", swap).catch(didItLand("routes:queue", {}, isSwapped));
}

const isMadeOf = ({ materials: [first] }: QueueEntry, { material_type_id, options }: StepMaterial) =>
  first?.material_type_id === material_type_id && isSameValue(first.options ?? {}, options ?? {});

/** Answers with null when the question was closed. */
type Ask = (title: string, options: { key: string; label: string; current?: boolean }[]) => Promise<string | null>;

const partChoices = (parts: NonNullable<QueueEntry["parts"]>) => [
  { key: ALL_PARTS, label: "All of them", current: true },
  ...parts.map(({ _id, name }) => ({ key: _id, label: `Only ${name}` })),
];

async function askProcess({ processId, allowed }: QueueEntry, { processes }: Known, ask: Ask): Promise<string | null> {
  const others = allowed?.machines ?? [];
  if (others.length < 2) return processId;
  const nameOf = (id: string) => processes.find(({ _id }) => _id === id)?.name || "Machine";
  return ask(
    "Do it on",
    others.map((id) => ({ key: id, label: nameOf(id), current: id === processId })),
  );
}

async function askMachine(entry: QueueEntry, processId: string, { machines }: Known, ask: Ask) {
  const able = machinesFor(entry, processId, machines);
  if (able.length < 2) return undefined;
  return ask(
    "Do it on",
    able.map(({ _id, name }) => ({ key: _id, label: name, current: _id === entry.equipmentId })),
  );
}

/** Another material, or another variant of the same; nothing when it stays as it is. */
async function askMaterial(
  { materials: [first], allowed }: QueueEntry,
  processId: string,
  { processes, types }: Known,
  ask: Ask,
): Promise<StepMaterial | undefined | null> {
  const takes = processes.find(({ _id }) => _id === processId)?.materials ?? [];
  const candidates = (allowed?.types ?? []).filter((id) => !takes.length || takes.includes(id));
  if (!first || !candidates.length) return undefined;
  const nameOf = (id: string) => types.find(({ _id }) => _id === id)?.name || "Material";
  const typeId =
    candidates.length > 1
      ? await ask(
          "Make it of",
          candidates.map((id) => ({ key: id, label: nameOf(id), current: id === first.material_type_id })),
        )
      : first.material_type_id;
  if (typeId === null) return null;
  const isSameType = typeId === first.material_type_id;
  const options = { ...(isSameType && first.options), ...allowed?.options };
  for (const axis of types.find(({ _id }) => _id === typeId)?.axes ?? []) {
    if (allowed?.options?.[axis.key] || !first.options?.[axis.key]) continue;
    const values = axis.values.map((value) => ({
      key: value,
      label: valueLabel(axis, value),
      current: value === options[axis.key],
    }));
    const value = await ask(axis.label, values);
    if (value === null) return null;
    options[axis.key] = value;
  }
  if (isSameType && isSameValue(options, first.options ?? {})) return undefined;
  return { material_type_id: typeId, options };
}
