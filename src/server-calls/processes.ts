import type { Process, ProcessPrice, ProcessUse } from "@/records/processes";
import type { RouteStep, StepMaterial } from "@/records/steps";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

export const processesCalls = {
  /** In the business's order; removed ones only when asked for. */
  "processes:list": query({ includeArchived: optional(flag) }, answers<Process[]>()),
  "processes:get": query({ processId: text }, answers<{ process: Process; used: ProcessUse[] } | null>()),
  /** Makes a new one without a `processId`; answers its id. */
  "processes:save": mutation(
    {
      processId: optional(text),
      name: optional(nullable(text)),
      description: optional(nullable(text)),
      type: optional(text),
      /** Empty for anyone. */
      role: optional(text),
      materials: optional(listOf(text)),
      verb: optional(nullable(text)),
      verbAfter: optional(nullable(text)),
      sides: optional(flag),
      artwork: optional(flag),
      prints: optional(flag),
      price: optional(nullable(record<ProcessPrice>())),
      icon: optional(text),
      color: optional(text),
      guide: optional(nullable(text)),
      /** Brings a removed one back. */
      restore: optional(flag),
    },
    answers<string>(),
  ),
  "processes:archive": mutation({ processId: text }),
  /** All that are in use, in their new order. */
  "processes:reorder": mutation({ processIds: listOf(text) }),

  /** The steps of lines and parts, by their ids. */
  "processes:forItems": query({ itemIds: listOf(text) }, answers<Record<string, RouteStep[]>>()),
  "processes:setStepDone": mutation({ stepId: text, done: flag }),
  "processes:addToItem": mutation({ itemId: text, processId: text, position: optional(number) }),
  /** Changes what is named; null clears. */
  "processes:updateStep": mutation({
    stepId: text,
    materials: optional(listOf(record<StepMaterial>())),
    sided: optional(nullable(oneOf("single", "double", "none"))),
    makes: optional(nullable(number)),
    note: optional(nullable(text)),
  }),
  "processes:removeStep": mutation({ stepId: text }),
  /** All steps of a line, in their new order. */
  "processes:reorderSteps": mutation({ itemId: text, stepIds: listOf(text) }),
};
