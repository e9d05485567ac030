import { openScreen } from "@/app-frame/opening/open-screen";
import type { JobTemplate } from "@/records/job-templates";
import { readable } from "./template-words";

export type TemplateStartParams = {
  id: string;
  /** As people read it. */
  name?: string;
};

/** Begins a job from a template, with its questions. */
export const openTemplateStart = ({ _id: id, name }: JobTemplate): void =>
  openScreen("/template-start", { id, name: readable(name) } satisfies TemplateStartParams);
