import { addClearingStep } from "@/app-frame/session";
import { sharedValue, useShared } from "@/platform/shared-value";

/** By place. */
const onTheirWay = new Map<string, ReturnType<typeof sharedValue<unknown>>>();

addClearingStep(async () => {
  for (const message of onTheirWay.values()) message.set(undefined);
});

/** A message on its way. Whoever leaves the place and comes back sees it there, and doesn't write it again. */
export function useOnItsWay<Message>(place: string) {
  const message = onTheirWay.get(place) ?? sharedValue<unknown>(undefined);
  onTheirWay.set(place, message);
  return [useShared(message) as Message | undefined, (next?: Message) => message.set(next)] as const;
}
