import { readNow } from "@/app-frame/reading/use-rpc";
import { didItEverLand, didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PaperTemplate, PaperTemplates } from "@/records/paper-layouts";
import { confirm } from "@/screen-kit/dialogs";
import { Hint } from "@/screen-kit/hint";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { Rows } from "@/screen-kit/rows";
import { holds } from "@/screen-kit/saving/save-values";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useAction } from "@/screen-kit/use-action";
import { sharePdf } from "../papers/share-pdf";
import { SettingRow } from "../quotes-settings/setting-row";
import { isLaidOut, jobWords, paperWords, standing, versionWords } from "./layout-words";

interface LayoutProps {
  layout: PaperTemplate;
}

export type SampleJob = PaperTemplates["jobs"][number];

/** How the layout looks on a job, and whether its paper prints on it. */
export function PrintedOn({ layout, job, isLooking }: LayoutProps & { job?: SampleJob; isLooking: boolean }) {
  const { id, kind, name, inUse } = layout;
  const { run: see } = useAction(async () => {
    if (!job) return;
    const papers = `/api/jobs/${encodeURIComponent(job.id)}/pdf`;
    const paper = encodeURIComponent(id);
    const path = isLaidOut(kind) ? `${papers}/${kind}?template=${paper}` : `${papers}/${paper}`;
    await sharePdf(path, `${jobWords(job)} - ${name}`, false);
  });
  const { run: use } = useAction(() =>
    isLaidOut(kind)
      ? save("paper:use", { kind, id }).catch(didItLand("paper:template", { id }, (now) => holds(now, { inUse: true })))
      : undefined,
  );
  return (
    <Section note={standing(layout)}>
      <Rows>
        <SettingRow
          icon="eye-outline"
          title="See it printed"
          subtitle={job ? `On ${jobWords(job)}` : isLooking ? "…" : "Add a job with lines on it first."}
          onPress={job && see}
        />
        {isLaidOut(kind) && !inUse && (
          <SettingRow
            icon="checkmark-circle-outline"
            title={`Print the ${paperWords(layout)} on this`}
            subtitle="For everyone, on the website and the phone."
            onPress={use}
          />
        )}
      </Rows>
    </Section>
  );
}

/** The way back to how the layout was before its last change. */
export function EarlierVersion({ layout: { id, versions } }: LayoutProps) {
  const [last] = versions;
  const { run } = useAction(async () => {
    if (!last) return;
    const isSure = await confirm(
      "Put back the last version?",
      "The layout goes back to how it was before the last change. That change is kept as an earlier version.",
      "Put back",
      false,
    );
    if (isSure)
      await save("paper:save", { id, html: last.html }).catch(
        didItLand("paper:template", { id }, (now) => holds(now, { html: last.html })),
      );
  });
  if (!last) return null;
  return (
    <Section title="Earlier versions">
      <SettingRow
        icon="arrow-undo-outline"
        title="Put back the last version"
        subtitle={versionWords(last)}
        onPress={run}
      />
    </Section>
  );
}

export function RemoveLayout({ layout }: LayoutProps) {
  const { id, name, inUse } = layout;
  const leave = useLeaveScreen();
  const { run, busy } = useAction(async () => {
    const isSure = await confirm(
      `Remove ${name}?`,
      inUse
        ? `Your ${paperWords(layout)} goes back to Zovri's design, and this layout and its earlier versions are gone.`
        : "Nothing prints on it now. The layout and its earlier versions are gone.",
      "Remove",
    );
    if (!isSure) return;
    await save("paper:remove", { id }).catch(
      didItEverLand(async () => (await readNow("paper:template", { id })) === null),
    );
    leave();
  });
  return (
    <>
      <Hint>To change the HTML itself, open Settings → Quotes & invoices on the website.</Hint>
      <TextAction danger label="Remove this layout" busy={busy} onPress={run} />
    </>
  );
}
