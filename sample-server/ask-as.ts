import type { AnswerOf, CallPath, MutationPath, QueryPath } from "../src/server-calls/all-calls";
import { type StaffKey, staff } from "./areas/orgs/staff";
import type { SampleServer } from "./engine/sample-server";
import { answerCall } from "./server";

/** Asks a sample business in the name of one of its staff: for the tests of its areas, which need no HTTP. */
export function askAs(as: StaffKey, { store }: Pick<SampleServer, "store">) {
  const ask =
    (kind: "query" | "mutation") =>
    async <Path extends CallPath>(path: Path, args: object = {}) => {
      const person = store.find(staff, as);
      if (!person) throw new Error(`There is no ${as}.`);
      return (await answerCall({ kind, path, args }, store.visit(person))) as AnswerOf<Path>;
    };
  return {
    read: ask("query") as <Path extends QueryPath>(path: Path, args?: object) => Promise<AnswerOf<Path>>,
    save: ask("mutation") as <Path extends MutationPath>(path: Path, args?: object) => Promise<AnswerOf<Path>>,
  };
}
