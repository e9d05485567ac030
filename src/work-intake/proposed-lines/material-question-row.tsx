import type { MaterialQuestion, ProposalLine } from "@/records/job-proposals";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { Row } from "@/screen-kit/row";
import { answered, valueNow, valueOptions, valueWords } from "./materials";

interface MaterialQuestionRowProps {
  question: MaterialQuestion;
  lines: ProposalLine[];
  onChange: (to: (now: ProposalLine[]) => ProposalLine[]) => void;
}

/** Asks what the lines' words leave open about a material, for all lines that are made of it. */
export function MaterialQuestionRow({ question, lines, onChange }: MaterialQuestionRowProps) {
  const pick = usePick();
  const which = `Which ${(question.name ?? "material").toLowerCase()}`;
  const value = valueNow(lines, question);
  const whichFor = () =>
    pick({ title: `${which} for this job?`, options: valueOptions(question, value) }, (chosen) =>
      onChange((now) => answered(now, question, chosen)),
    );
  return <Row title={`${which}?`} subtitle={valueWords(value, question)} whole onPress={whichFor} />;
}
