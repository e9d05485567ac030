import type { Entity } from "../../../src/records/entities";
import type { LineAttributes } from "../../../src/records/lines";
import type { Visit } from "../../engine/store";
import { materialWords } from "../routes/line-material";
import { phaseOfLine } from "../routes/phases";
import type { StoredEntity } from "./rows";

/** The record as the app gets it, without what only the business's own records need. */
export function asSent(entity: StoredEntity, visit: Visit): Entity {
  const { parentId, venueId, zoneId, leftSite, vanAddresses, contacts, memberIds, ...others } = entity;
  const { askedAt, chased, addedAt, changedAt, ...sent } = others;
  if (entity.kind !== "item") return sent;
  const material = materialWords(entity, visit);
  const { ai_price, price_source, line_total }: LineAttributes = entity.attributes ?? {};
  // One that is on the line has followed its quantity.
  const since = price_source === "ai" ? { total: line_total ?? ai_price?.total } : { applied: false, kept: true };
  return {
    ...sent,
    attributes: {
      ...sent.attributes,
      ...(material && { material }),
      ...(ai_price?.applied && { ai_price: { ...ai_price, ...since } }),
    },
    phase: phaseOfLine(entity, visit),
  };
}
