import type { Entity } from "../../../src/records/entities";
import type { Visit } from "../../engine/store";
import { phaseOfLine } from "../routes/phases";
import type { StoredEntity } from "./rows";

/** The record as the app gets it, without what only the business's own records need. */
export function asSent(entity: StoredEntity, visit: Visit): Entity {
  const { parentId, venueId, zoneId, vanAddresses, contacts, memberIds, askedAt, chased, changedAt, ...sent } = entity;
  return entity.kind === "item" ? { ...sent, phase: phaseOfLine(entity, visit) } : sent;
}
