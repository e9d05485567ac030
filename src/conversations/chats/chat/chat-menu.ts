import type { AssistantChat } from "@/records/chats";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { costSigns, isAboutPrices } from "../chat-words";

/** What can be done with a chat, by who looks at it. */
export function menuOf(chat: AssistantChat): ChooserOption[] {
  const { busy, model, modelChoices = [], pinnedTo, archived, mine } = chat;
  const canMove = !isAboutPrices(chat);
  const answers = modelChoices.find(({ id }) => id === model)?.label ?? "Automatic";
  const entries: [boolean, ChooserOption][] = [
    [busy, { key: "stop", label: "Stop Zovri" }],
    [true, { key: "rename", label: "Rename" }],
    [true, { key: "model", label: `Model: ${answers}` }],
    [canMove, { key: "people", label: "Add people" }],
    [pinnedTo?.kind === "project", { key: "open-job", label: `Open ${pinnedTo?.name || "the job"}` }],
    [canMove, { key: "pin", label: pinnedTo ? "Move to another job" : "Pin to a job" }],
    [canMove && !!pinnedTo, { key: "unpin", label: "Take off the job" }],
    [archived, { key: "unarchive", label: "Bring back" }],
    [!archived && mine, { key: "archive", label: "Archive chat", destructive: true }],
    [!archived && !mine, { key: "leave", label: "Leave chat", destructive: true }],
  ];
  return entries.flatMap(([isThere, option]) => (isThere ? option : []));
}

export const AUTOMATIC = "automatic";

export function modelOptions({ model, modelChoices = [] }: AssistantChat): ChooserOption[] {
  const ticked = (label: string, isChosen: boolean) => (isChosen ? `${label} ✓` : label);
  return [
    { key: AUTOMATIC, label: ticked("Automatic", !model), subtitle: "Your workspace's pick" },
    ...modelChoices.map((choice) => ({
      key: choice.id,
      label: ticked(`${choice.label} ${costSigns(choice)}`, choice.id === model),
      subtitle: choice.blurb,
    })),
  ];
}
