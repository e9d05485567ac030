import { requireNativeModule } from "expo";

const missedIntents = requireNativeModule<{ linkTap(): string | null }>("ZovriMissedIntents");

/** Names the tap on the link that has opened the app, if one has. When the phone hands over an old link again, it has its old name. */
export const linkTap = (): string | null => missedIntents.linkTap();
