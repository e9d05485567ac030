import { didItLandOn } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { HOLD_REASONS } from "@/records/line-holds";
import type { LineItem } from "@/records/lines";
import type { LineMenuContext } from "./menu-context";

const OFF = "off";

/** Says what a line waits for, or takes its hold off. */
export async function holdUp(line: LineItem, { choose }: Pick<LineMenuContext, "choose">): Promise<void> {
  const now = line.attributes?.hold?.reason;
  const reasons = Object.entries(HOLD_REASONS).map(([key, label]) => ({ key, label, current: key === now }));
  const takeOff = now ? [{ key: OFF, label: "Nothing now: take the hold off" }] : [];
  const picked = await choose({ title: `What's holding up ${line.name}?`, options: [...reasons, ...takeOff] });
  if (!picked || picked === now) return;
  const reason = picked === OFF ? null : picked;
  await save("routes:hold", { itemId: line._id, reason }).catch(
    didItLandOn(line._id, ({ entity }) => ((entity as LineItem).attributes?.hold?.reason ?? null) === reason),
  );
}
