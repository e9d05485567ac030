import { table } from "../../engine/table";
import type { StoredProcess } from "./rows";
import { sampleProcesses } from "./sample";

/** What the workshop does to make a line. */
export const processes = table<StoredProcess>("process", sampleProcesses, (process, { role }) => {
  const { price: _price, ...rest } = process;
  return role.prices ? process : rest;
});
