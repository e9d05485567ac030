/*
 * Joins the answers to the product calls, kept by subject, into one object.
 */
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { addingCalls } from "./adding";
import { catalogueCalls } from "./catalogue";
import { fromLineCalls } from "./from-line";
import { keepingCalls } from "./keeping";
import { lineProductCalls } from "./line-product";
import { matchingCalls } from "./matching";
import { questionCalls } from "./questions";
import { savingBackCalls } from "./saving-back";
import { savingPriceCalls } from "./saving-price";
import { upToDateCalls } from "./up-to-date";

/**
 * The type asks for every product call, so one without an answer fails to compile. If two sets
 * held the same key, the later one would win without a word.
 */
export const productsAnswers: Answers<typeof productsCalls> = {
  ...catalogueCalls,
  ...keepingCalls,
  ...questionCalls,
  ...addingCalls,
  ...fromLineCalls,
  ...lineProductCalls,
  ...matchingCalls,
  ...upToDateCalls,
  ...savingBackCalls,
  ...savingPriceCalls,
};
