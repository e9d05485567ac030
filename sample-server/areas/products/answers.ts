import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";

export const productsAnswers = {} as Answers<typeof productsCalls>;
