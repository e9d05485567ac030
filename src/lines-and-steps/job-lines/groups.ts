/*
 * Adds, renames and removes the groups that a job's lines stand in. Adding and renaming are handed
 * to a field editor, which is told what to save and under which key. Removing asks first and then
 * saves by itself. The group's menu ties these together with adding a line to the group, through a
 * table of actions looked up by the picked key.
 */
import { openLine } from "@/app-frame/opening/open-line";
import { readKey } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { ItemGroup } from "@/records/lines";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { counted } from "@/words/counted";

export const addGroup = (jobId: string): void =>
  editField({
    title: "New group",
    label: "A heading for some of the lines",
    path: "itemGroups:create",
    args: { jobId },
    key: "name",
    required: true,
    list: readKey("itemGroups:list", { jobId }),
    hint: "e.g. Front of house, Stage, Bar",
  });

/** Asks what to do with a group, and does it. */
export async function groupMenu(
  jobId: string,
  { key: groupKey, name }: ItemGroup,
  lines: number,
  choose: ReturnType<typeof useChooser>,
): Promise<void> {
  // Each key here has an option of the same key in the chooser below, and the two must be kept in
  // step.
  const carryOut: Record<string, () => unknown> = {
    add: () => openLine({ jobId, groupKey }),
    rename: () =>
      editField({
        title: "Rename group",
        label: "Group name",
        value: name,
        path: "itemGroups:rename",
        args: { jobId, groupKey },
        record: { of: readKey("itemGroups:list", { jobId }), at: ["groups", groupKey] },
        key: "name",
        required: true,
      }),
    remove: () => removeGroup(jobId, groupKey, name, lines),
  };
  const picked = await choose({
    title: name,
    options: [
      { key: "add", label: `Add a line to ${name}` },
      { key: "rename", label: "Rename group" },
      { key: "remove", label: "Remove group", destructive: true },
    ],
  });
  // When nothing was picked, the lookup finds no action and the menu ends quietly.
  await carryOut[picked ?? ""]?.();
}

async function removeGroup(jobId: string, groupKey: string, name: string, lines: number): Promise<void> {
  // Tells what becomes of the lines, so that nobody takes this for removing them, too. With 0
  // lines it says that the group is empty.
  const stay = lines ? `Its ${counted(lines, "line")} stay on the job, out of the group.` : "It has no lines in it.";
  if (!(await confirm(`Remove the group ${name}?`, `${stay} Nothing else changes.`, "Remove group"))) return;
  // If the save fails, the list of groups is the proof: once this key is no longer in it, the
  // group was removed and only the answer got lost.
  await save("itemGroups:remove", { jobId, groupKey }).catch(
    didItLand("itemGroups:list", { jobId }, ({ groups }) => !groups.some(({ key }) => key === groupKey)),
  );
}
