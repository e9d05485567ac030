import type { EdgeKind, Entity, EntityAttributes, EntityDetail } from "@/records/entities";
import { answers, flag, listOf, mutation, nullable, oneOf, optional, query, record, text } from "./call";

const edgeKind = oneOf<EdgeKind>("works_at", "belongs_to", "end_client", "bill_to");

export const entitiesCalls = {
  "entities:getDetail": query({ entityId: text }, answers<EntityDetail | null>()),
  "entities:get": query({ entityId: text }, answers<Entity | null>()),
  "entities:update": mutation({
    entityId: text,
    name: optional(text),
    notes: optional(nullable(text)),
    stage: optional(text),
    tags: optional(listOf(text)),
    phone: optional(nullable(text)),
    email: optional(nullable(text)),
    domain: optional(nullable(text)),
    attributes: optional(record<EntityAttributes>()),
    userEdit: optional(flag),
  }),
  "entities:archive": mutation({ entityId: text, userEdit: optional(flag) }),
  "entities:unarchive": mutation({ entityId: text }),
  "entities:link": mutation({ fromId: text, toId: text, kind: edgeKind, userEdit: optional(flag) }),
  "entities:unlink": mutation({ edgeId: text, userEdit: optional(flag) }),
};
