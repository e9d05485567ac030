import { readNow } from "@/app-frame/reading/use-rpc";
import { whichLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { isGateType } from "@/records/processes";
import { namesOf, type RouteStep, shortMachine } from "@/records/steps";
import { capitalised } from "@/words/capitalised";
import { readAgain } from "./save-steps";
import type { StepsContext } from "./steps-context";

/** Puts another process in the place of a step's own, and tells which materials came off with it. */
export async function changeStep(step: RouteStep, { itemId, choose, ...known }: StepsContext): Promise<void> {
  const machines = step.allowed?.machines;
  let { processes = [] } = known;
  const options = async () => {
    processes = known.processes ?? (await readNow("processes:list"));
    return processes
      .filter(({ _id, archived, type }) => !archived && !isGateType(type) && (!machines || machines.includes(_id)))
      .map(({ _id, name, description }) => {
        const current = _id === step.processId;
        return { key: _id, label: name, subtitle: current ? "On this step now" : description, current };
      });
  };
  const processId = await choose({
    title: `Change ${step.name} to`,
    options: [],
    reading: { words: "Loading the processes…", options },
    placeholder: "Search your processes",
    empty: machines ? "The product makes this on this machine only." : "No processes yet.",
  });
  if (!processId || processId === step.processId) return;

  /** After a lost answer: what is missing on the step, once it is one of the new process. */
  async function findDropped() {
    const items = await readNow("processes:forItems", { itemIds: [itemId] });
    const now = items[itemId]?.find(({ _id }) => _id === step._id);
    if (now?.processId !== processId) return undefined;
    const left = namesOf(now.materials);
    return { dropped: namesOf(step.materials).filter((name) => !left.includes(name)) };
  }
  const swap = { stepId: step._id, processId };
  const { dropped } = await save("routes:swap", swap).catch(whichLanded(findDropped)).catch(readAgain);
  if (!dropped.length) return;
  const process = processes.find(({ _id }) => _id === processId)?.name ?? "That step";
  const machine = shortMachine(process);
  showAlert(
    `${dropped.join(", ")} came off`,
    `${machine === process ? capitalised(process) : `The ${machine}`} doesn't take it. Tap the step and pick What it uses.`,
  );
}
