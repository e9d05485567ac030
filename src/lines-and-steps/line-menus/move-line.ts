import { answerOnServer, shownIn } from "@/app-frame/reading/shown-changes";
import { readNow } from "@/app-frame/reading/use-rpc";
import { saveAtOnce } from "@/app-frame/saving/save-at-once";
import type { Entity } from "@/records/entities";
import { orderLines } from "@/records/line-order";
import { isLiveLine, type LineItem } from "@/records/lines";
import { plannedMove } from "@/records/planned-move";
import { lineSections } from "../line-records/line-sections";
import type { LineMenuContext } from "./menu-context";
import { newPlaces, placesAfterMove } from "./places-after-move";

const idOf = ({ _id }: LineItem) => _id;

/** Moves a line to another place in its section, counted from 0. It shows at once, so quick moves all count. */
export async function moveLine(
  { jobId, groups }: Pick<LineMenuContext, "jobId" | "groups">,
  section: readonly LineItem[],
  { _id: lineId }: LineItem,
  to: number,
): Promise<void> {
  const move = plannedMove(section.map(idOf), lineId, to);
  const isIt = ({ _id }: LineItem) => _id === lineId;

  const placed = (items: Entity[]): Entity[] => {
    const sections = lineSections(orderLines(items.filter(isLiveLine)), groups, false);
    const lines = sections.find((one) => one.lines.some(isIt))?.lines ?? [];
    const places = placesAfterMove(lines, lineId, move(lines, idOf).findIndex(isIt));
    return items.map((item) => {
      const place = places.find(({ id }) => id === item._id);
      return place ? { ...item, attributes: { ...item.attributes, line_order: place.order } } : item;
    });
  };
  const shows = shownIn("entities:getDetail", (detail) => detail && { ...detail, items: placed(detail.items) });

  const args = async () => {
    const job = { entityId: jobId };
    const moved = await readNow("entities:getDetail", job);
    const before = answerOnServer("entities:getDetail", job)?.items ?? [];
    const lines = newPlaces(before, moved?.items.filter(isLiveLine) ?? [], lineId);
    // Quick moves may have led back to where the lines stand.
    return lines.length ? { lines } : undefined;
  };
  await saveAtOnce("lines:reorder", args, { of: jobId, shows: [shows] });
}
