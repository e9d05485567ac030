import type { Folder } from "@/records/folders";
import { answers, listOf, mutation, nullable, oneOf, query, text } from "./call";

const shelf = oneOf("products", "jobTemplates");

/** The folders of products, and those of job templates. */
export const foldersCalls = {
  /** In the order to show. */
  "folders:list": query({ shelf }, answers<{ folders?: Folder[] }>()),
  "folders:add": mutation({ shelf, name: text }),
  "folders:rename": mutation({ shelf, from: text, to: text }),
  /** What lies in it moves to the top level. */
  "folders:remove": mutation({ shelf, name: text }),
  /** Null is the top level; a name that no folder has makes one. */
  "folders:move": mutation({ shelf, ids: listOf(text), folder: nullable(text) }),
  /** Makes a suggested entry one of the business's own, and answers its name. */
  "folders:keep": mutation({ shelf, id: text }, answers<{ name: string }>()),
};
