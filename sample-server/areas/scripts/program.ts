import type { ScriptFlow, ScriptFlowNode } from "../../../src/records/scripts";

/**
 * The sample scripts' own little language. Each line is a step: its kind, what it does, and after two dashes a note.
 * What stands further in belongs to the step above it; a line that begins with "|" opens a branch.
 *
 *     fits Corflute lines
 *     if The artwork has bleed
 *       | Yes
 *         build Crop marks
 *       | No
 *         warn The artwork has no bleed
 */
interface Line {
  depth: number;
  kind: string;
  label: string;
  note?: string;
  line: number;
}

const KINDS = "build ask say warn log save stop return if try loop with jump pick code fits helper |".split(" ");

function linesOf(program: string): Line[] {
  return program.split("\n").flatMap((text, index) => {
    const [, indent = "", kind = "", rest = ""] = /^( *)(\S+) ?(.*)$/.exec(text) ?? [];
    const [label = "", note] = rest.split(" -- ");
    return kind ? [{ depth: indent.length, kind, label, note, line: index + 1 }] : [];
  });
}

/** Each line with those that stand further in below it. */
function nested(lines: Line[]): { head: Line; inside: Line[] }[] {
  const blocks: { head: Line; inside: Line[] }[] = [];
  for (const line of lines) {
    const block = blocks.at(-1);
    if (block && line.depth > block.head.depth) block.inside.push(line);
    else blocks.push({ head: line, inside: [] });
  }
  return blocks;
}

const nodesOf = (lines: Line[]): ScriptFlowNode[] =>
  nested(lines).map(({ head: { kind, label, note, line }, inside }) => {
    const node = { id: `step-${line}`, kind, label, note, line, endLine: inside.at(-1)?.line ?? line };
    if (!inside.length) return node;
    if (inside[0]?.kind !== "|") return { ...node, body: nodesOf(inside) };
    return {
      ...node,
      branches: nested(inside).map(({ head, inside: steps }) => ({ label: head.label, nodes: nodesOf(steps) })),
    };
  });

/** What a program does, read out of it. */
export function flowOf(program: string): ScriptFlow {
  const lines = linesOf(program);
  const blocks = nested(lines);
  const steps = blocks.filter(({ head }) => head.kind !== "fits" && head.kind !== "helper");
  const fits = blocks.find(({ head }) => head.kind === "fits");
  return {
    problems: lines
      .filter(({ kind }) => !KINDS.includes(kind))
      .map(({ kind, line }) => ({ words: `Zovri doesn't know “${kind}”`, line })),
    fits: fits && {
      label: fits.head.label,
      line: fits.head.line,
      endLine: fits.inside.at(-1)?.line ?? fits.head.line,
      nodes: nodesOf(fits.inside),
    },
    entry: steps.length ? { nodes: nodesOf(steps.flatMap(({ head, inside }) => [head, ...inside])) } : undefined,
    helpers: blocks
      .filter(({ head }) => head.kind === "helper")
      .map(({ head, inside }) => ({ name: head.label, nodes: nodesOf(inside) })),
  };
}
