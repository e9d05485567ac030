import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { JobTemplate } from "@/records/job-templates";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { useFolderPicker } from "../folder-shelf/use-folder-picker";
import { openTemplateStart } from "./open-template";
import { readable } from "./template-words";

/** What whoever runs jobs can do with a template. */
export function useTemplateMenu(keep: (id: string) => Promise<void>) {
  const choose = useChooser();
  const pickFolder = useFolderPicker("jobTemplates");

  return async (template: JobTemplate): Promise<void> => {
    const { _id: id, folder, suggested } = template;
    const name = readable(template.name);
    const picked = await choose({
      title: name,
      options: [
        { key: "start", label: "Start a job from it" },
        ...(suggested ? [{ key: "keep", label: "Keep", subtitle: "Make it one of your own templates" }] : []),
        { key: "move", label: "Move to folder", subtitle: folder || "Not in a folder" },
        ...(suggested ? [{ key: "drop", label: "Not needed", destructive: true }] : []),
      ],
    });
    if (picked === "start") openTemplateStart(template);
    if (picked === "keep") await keep(id);
    if (picked === "move") await pickFolder([id], folder);
    if (picked === "drop" && (await mayDrop(name))) await dropTemplate(id);
  };
}

const mayDrop = (name: string) =>
  confirm(
    `Not needed: ${name}?`,
    "Zovri's suggested template goes. Jobs already started from it stay as they are.",
    "Not needed",
  );

const dropTemplate = (templateId: string): Promise<unknown> =>
  save("jobs:removeTemplate", { templateId }).catch(
    didItLand("jobs:templates", {}, (templates) => templates.every(({ _id }) => _id !== templateId)),
  );
