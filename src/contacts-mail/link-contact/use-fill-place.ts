import { rpc } from "@/app-frame/server-client";
import type { ExistingMatch } from "@/records/contacts";
import { ask } from "@/screen-kit/dialogs";
import { firstName } from "@/screen-kit/words";
import { linkMode, type Picked } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";
import { type NewPerson, useAddPerson } from "./use-add-person";

/** Who is in their place now, and the server's answer to it. */
export interface Filled {
  name: string;
  answer: unknown;
}

/** Puts a contact into the place that the picker was opened for: one on file, or somebody new. */
export function useFillPlace(at: LinkContactParams) {
  const newPeople = useAddPerson(at);

  const pick = async (picked: Picked): Promise<Filled> => ({
    name: picked.name,
    answer: await linkMode(at).save(at, picked),
  });

  /** False when the user backs out. */
  async function addNew(person: NewPerson): Promise<Filled | false> {
    const { name, email } = person;
    if (!name) throw new Error("What's their name?");
    const match = newPeople.isAdded()
      ? null
      : await rpc("query", "entities:findExisting", { kind: "person", name, email });
    const way = match ? await askWhetherSame(match) : "new";
    if (!way) return false;
    if (match && way === "use") return pick({ _id: match.id, name: match.name });
    const id = await newPeople.add(person, !!match);
    return at.for === "venue" ? { name, answer: id } : pick({ _id: id, name });
  }

  return { pick, addNew, forgetNew: newPeople.forget };
}

/** Whether the one on file is meant. An e-mail address belongs to one person, a name may be shared. */
function askWhetherSame({ name, how }: ExistingMatch): Promise<"new" | "use" | null> {
  const use = `Use ${firstName(name)}`;
  return how === "email"
    ? ask(`${name} already has that email`, "Use them instead of adding a second person?", { use })
    : ask(`${name} is already in Zovri`, "Is it them? Two people can share a name.", { new: "Add someone new", use });
}
