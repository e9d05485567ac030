import type { Entity } from "../../../src/records/entities";
import type { Visit } from "../../engine/store";
import { materialWords } from "../routes/line-material";
import { phaseOfLine } from "../routes/phases";
import type { StoredEntity } from "./rows";

/** The record as the app gets it, without what only the business's own records need. */
export function asSent(entity: StoredEntity, visit: Visit): Entity {
  const { parentId, venueId, zoneId, vanAddresses, contacts, memberIds, askedAt, chased, changedAt, ...sent } = entity;
  if (entity.kind !== "item") return sent;
  const material = materialWords(entity, visit);
  return {
    ...sent,
    ...(material && { attributes: { ...sent.attributes, material } }),
    phase: phaseOfLine(entity, visit),
  };
}
