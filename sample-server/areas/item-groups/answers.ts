import type { itemGroupsCalls } from "../../../src/server-calls/item-groups";
import type { Answers } from "../../engine/answers";

export const itemGroups = {} as Answers<typeof itemGroupsCalls>;
