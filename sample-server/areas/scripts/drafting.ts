/*
 * Stands in for an assistant that writes scripts, by matching words against patterns. A first
 * request is met by the first known kind whose pattern fits, which gives the trigger and a program
 * in the sample language. A later request edits the text of an existing program instead. Either
 * way the new program is read back into steps, so what is said of it follows from the program
 * itself.
 */
import type { ScriptDetail, ScriptDraft, ScriptProposal, ScriptTrigger } from "../../../src/records/scripts";
import { joined } from "../../../src/words/joined";
import { flowOf } from "./program";
import { whenWords } from "./when";

interface Known {
  asked: RegExp;
  runsWhen: ScriptTrigger;
  detail?: ScriptDetail;
  program: (words: string) => string;
}

/**
 * Gives the first measure as it was written, so “5 mm bleed, 3 mm gap” gives “5 mm”, or undefined
 * if there is none.
 */
const millimetres = (words: string) => /\d+ ?mm/i.exec(words)?.[0];

/** What the sample business's assistant can write. There is no model behind it. */
const KNOWN: Known[] = [
  {
    asked: /bleed|corflute|print file/i,
    runsWhen: "print_file",
    program: (words) =>
      `fits Lines that it is meant for\nbuild ${millimetres(words) ?? "3 mm"} bleed and crop marks\nsave print file\nsay Made the print file`,
  },
  {
    asked: /every|each (day|week)|monday|morning/i,
    runsWhen: "timetable",
    detail: { days: ["mon"], hour: 7 },
    program: () =>
      "pick Jobs that need somebody\nask post_to_team -- The list of them\nsay The list is in the team's chat",
  },
  {
    asked: /paid|invoice|moves? on/i,
    runsWhen: "stage",
    detail: { stage: "paid" },
    program: () => "ask draft_email -- To the customer\nsay The email waits for you",
  },
  {
    asked: /button|job/i,
    runsWhen: "job",
    // Line breaks become spaces, because each line of a program is a step and a second line of the
    // note would be read as one.
    program: (words) => `ask note_on_job -- ${words.replace(/\s+/g, " ")}\nsay It stands on the job`,
  },
];

const doesOf = (code: string): string[] => {
  const { fits, entry } = flowOf(code);
  // A step with a note reads “label: note”. Only the outermost steps are told, not those inside
  // them.
  const steps = (entry?.nodes ?? []).map(({ label, note }) => joined([label, note], ": "));
  return fits ? [`Looks whether it fits: ${fits.label}`, ...steps] : steps;
};

export function drafted(words: string): ScriptDraft {
  // The order of the list decides: “when a job is paid” fits both the stage and the button kind,
  // and the stage stands first.
  const known = KNOWN.find(({ asked }) => asked.test(words));
  if (!known) return { question: "When shall it run? Say “every Monday”, “when a job is paid” or “from a button”." };
  const { runsWhen, detail = {} } = known;
  const code = known.program(words);
  // A name of 61 characters or more is cut to 57 and an ellipsis; the summary keeps all the words.
  const name = words.length > 60 ? `${words.slice(0, 57)}…` : words;
  return { name, summary: words, runsWhen, detail, code, whenWords: whenWords(runsWhen, detail), does: doesOf(code) };
}

/** A change of a program, or only words where nobody can tell what should be different. */
export function changed(words: string, code: string, isFix: boolean): { words: string; proposal?: ScriptProposal } {
  const propose = (next: string, said: string) => ({ words: said, proposal: { code: next, does: doesOf(next) } });
  const [, swatch] = /swatch\("(.+)"\)/.exec(code) ?? [];
  // A fix is tried first and needs no hint in the words, since the program itself names the
  // swatch.
  if (isFix && swatch)
    return propose(
      code.replace(swatch, "Process blue"),
      `There is no ink “${swatch}”, so it now takes the nearest one.`,
    );
  const wanted = millimetres(words);
  // Only the first measure in the program is replaced: “5 mm” turns “build 3 mm bleed” into “build
  // 5 mm bleed”.
  if (wanted && /\d+ mm/.test(code)) return propose(code.replace(/\d+ mm/, wanted), `It is ${wanted} now.`);
  const [, quoted] = /["“]([^"”]+)["”]/.exec(words) ?? [];
  // Reached only when no measure was changed; the quoted text becomes a new last step.
  if (quoted) return propose(`${code}\nsay ${quoted}`, `It says “${quoted}” at the end.`);
  return { words: "Say how many millimetres, or put in quotes what it should say." };
}
