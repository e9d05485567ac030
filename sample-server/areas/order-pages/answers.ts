import type { orderPagesCalls } from "../../../src/server-calls/order-pages";
import type { Answers } from "../../engine/answers";

export const orderPagesAnswers = {} as Answers<typeof orderPagesCalls>;
