import type { materialTypesCalls } from "../../../src/server-calls/material-types";
import type { Answers } from "../../engine/answers";

export const materialTypes = {} as Answers<typeof materialTypesCalls>;
