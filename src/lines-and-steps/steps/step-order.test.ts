import { stepOrderProblem } from "./step-order";

const steps = {
  artwork: { type: "artwork", name: "Artwork" },
  proof: { type: "print_file", name: "Print file" },
  approval: { type: "approval", name: "Approval" },
  print: { type: "production", name: "Printer - Latex", artwork: true },
  pack: { name: "Pack" },
};

test.each<[(keyof typeof steps)[], string | undefined]>([
  [["pack", "artwork", "proof", "print"], undefined],
  [["print", "pack"], undefined],
  [["proof", "artwork", "print"], "The Artwork step goes before the Print file step"],
  [["approval", "artwork"], "The Artwork step goes before the Print file step"],
  [["print", "artwork", "proof"], "The Artwork step stays in front of Print on Latex,"],
  [["artwork", "print", "proof"], "The Print file step stays in front of Print on Latex,"],
])("the order %j: %s", (order, problem) => {
  const said = stepOrderProblem(order.map((key) => steps[key]));
  if (problem) expect(said).toContain(problem);
  else expect(said).toBeUndefined();
});
