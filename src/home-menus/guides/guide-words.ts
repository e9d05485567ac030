import type { IconName } from "@/platform/icon-name";
import type { GuideHit } from "@/records/guides";

/** The server's names for icons. */
const GUIDE_ICONS: Record<string, IconName | undefined> = {
  sparkles: "sparkles-outline",
  briefcase: "briefcase-outline",
  building: "business-outline",
  "calendar-days": "calendar-outline",
  calendar: "calendar-outline",
  dashboard: "speedometer-outline",
  dollar: "cash-outline",
  "folder-kanban": "folder-open-outline",
  kanban: "folder-open-outline",
  globe: "globe-outline",
  help: "help-circle-outline",
  layers: "layers-outline",
  list: "list-outline",
  "list-todo": "checkbox-outline",
  mail: "mail-outline",
  map: "map-outline",
  message: "chatbubble-outline",
  messages: "chatbubbles-outline",
  package: "cube-outline",
  boxes: "cube-outline",
  plug: "extension-puzzle-outline",
  printer: "print-outline",
  receipt: "receipt-outline",
  ruler: "resize-outline",
  send: "send-outline",
  settings: "settings-outline",
  shield: "shield-checkmark-outline",
  smartphone: "phone-portrait-outline",
  table: "grid-outline",
  truck: "car-outline",
  upload: "cloud-upload-outline",
  users: "people-outline",
  user: "person-outline",
  workflow: "git-network-outline",
  home: "home-outline",
  bell: "notifications-outline",
  search: "search-outline",
  image: "image-outline",
  file: "document-outline",
  wrench: "construct-outline",
};

export const guideIcon = (name = ""): IconName =>
  (Object.hasOwn(GUIDE_ICONS, name) && GUIDE_ICONS[name]) || "book-outline";

/** Whether somebody wants to know how something is done. */
export const asksHow = (text: string): boolean => /^(how|where|what|why|can i|help|guide)(?!\w)/i.test(text.trim());

/** The part of its guide that an answer is from. */
export function whereInGuide({ kind, guideTitle, stepNumber }: GuideHit): string {
  if (kind === "step" && stepNumber) return `${guideTitle} · Step ${stepNumber}`;
  return kind === "tip" ? `${guideTitle} · Tips` : "The whole guide";
}
