import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";

export const products = {} as Answers<typeof productsCalls>;
