import type { AssistantChat, ChatPerson, ChatSummary, ModelChoice } from "@/records/chats";

const peopleSaid = (people: readonly unknown[] = []): string =>
  people.length < 2 ? "Just you" : `${people.length} people`;

/** Who is in a chat, and what it is about. */
export const chatMeta = ({ people, pinnedTo }: Pick<ChatSummary, "people" | "pinnedTo">): string =>
  pinnedTo?.name ? `${peopleSaid(people)} · About ${pinnedTo.name}` : peopleSaid(people);

export const nameOf = ({ name, email }: ChatPerson): string => name || email;

/** In a shared chat the assistant answers only those who tag it. */
export const isShared = ({ answerMode, people = [] }: AssistantChat): boolean =>
  answerMode === "when_asked" || people.length > 1;

/** A user's own chat about the prices of one job keeps its people and its job. */
export const isAboutPrices = ({ topic }: AssistantChat): boolean => topic === "prices";

const ASSISTANT_TAG = /(^|[\s(])@zovri\b/i;

export const tagsAssistant = (body: string): boolean => ASSISTANT_TAG.test(body);

/** What a model costs, in one to four signs. */
export function costSigns({ outPerM }: ModelChoice): string {
  if (outPerM < 5) return "$";
  if (outPerM <= 12) return "$$";
  return outPerM <= 25 ? "$$$" : "$$$$";
}
