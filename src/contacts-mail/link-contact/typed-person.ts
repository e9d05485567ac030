import { capitalised } from "@/words/capitalised";
export interface TypedPerson {
  name: string;
  email: string;
  phone: string;
}

const EMAIL = /[^\s<>,;()]+@[^\s<>,;()]+\.[^\s<>,;()]+/;
const PHONE = /(?:\((?=\+?\d+\)))?\+?\d[\d\s().-]{5,}\d/;

/** Reads "Noor Vale <noor@vale.example> 0491 570 006", or any part of that; what isn't there is empty. */
export function parseTypedPerson(text: string): TypedPerson {
  const [address = "", others] = takeOut(EMAIL, text.trim());
  const [phone = "", rest] = takeOut(PHONE, others);
  const email = address.toLowerCase();
  const name = rest.replace(/[\s<>(),;]+/g, " ").trim();
  return { name: name || nameIn(email), email, phone };
}

function takeOut(pattern: RegExp, text: string): [string | undefined, string] {
  return [pattern.exec(text)?.[0], text.replace(pattern, " ")];
}

/** "noor.vale@…" is Noor Vale; a single word may be anything. */
function nameIn(email: string): string {
  const [before = ""] = email.split("@");
  const words = before.split(/[._-]+/).filter((word) => /^[a-z]{2,}$/.test(word));
  return words.length < 2 ? "" : words.map(capitalised).join(" ");
}
