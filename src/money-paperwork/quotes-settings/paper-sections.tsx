import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { IconName } from "@/platform/icon-name";
import { type KeptLayout, LAID_OUT_PAPERS, type LaidOutPaper, type PaperTemplates } from "@/records/paper-layouts";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { holds } from "@/screen-kit/saving/save-values";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { STANDARD } from "./looks-section";
import { SettingRow, SettingSwitch } from "./setting-row";
import { useStartLayout } from "./use-start-layout";

const PAPER_ICONS: Record<LaidOutPaper, IconName> = { job_sheet: "clipboard-outline", packing_list: "cube-outline" };

const changedBy = (words: string, { updatedBy }: KeptLayout) =>
  updatedBy ? `${words} · changed by ${updatedBy}` : words;

const layoutRows = (layouts: readonly KeptLayout[], icon: IconName) =>
  layouts.map((layout) => (
    <SettingRow
      key={layout.id}
      icon={icon}
      title={layout.name}
      subtitle={changedBy("See it and change it", layout)}
      onPress={() => openScreen("/paper-layout", { id: layout.id })}
    />
  ));

/** What job sheets and packing lists print on, with the business's own layouts of them. */
export function JobPapersSection({ templates: { papers, starters = [] } }: { templates: PaperTemplates }) {
  const pick = usePick();
  const start = useStartLayout(starters);
  const known = LAID_OUT_PAPERS.filter((kind) => papers?.[kind]);
  const pickFor = (kind: LaidOutPaper) => {
    const { name, inUse, templates = [] } = papers[kind];
    const options = [
      STANDARD,
      ...templates.map(({ id, name }) => ({ key: id, label: name, subtitle: "Your own layout" })),
    ].map((option) => ({ ...option, current: option.key === (inUse ?? "") }));
    pick({ title: `The ${name.toLowerCase()} prints on`, options }, (key) =>
      save("paper:use", { kind, id: key || null }).catch(
        didItLand("paper:templates", {}, ({ papers }) => papers[kind] && holds(papers[kind], { inUse: key || null })),
      ),
    );
  };
  return (
    <Section title="Job sheet and packing list" note="Print Zovri's, or a layout of your own.">
      <Rows>
        {known.map((kind) => {
          const { name, inUse, templates = [] } = papers[kind];
          return (
            <SettingRow
              key={kind}
              icon={PAPER_ICONS[kind]}
              title={name}
              subtitle={templates.find(({ id }) => id === inUse)?.name ?? STANDARD.label}
              onPress={() => pickFor(kind)}
            />
          );
        })}
        {known.flatMap((kind) => layoutRows(papers[kind].templates ?? [], "create-outline"))}
        <ScanCodes />
        <SettingRow
          icon="add-circle-outline"
          title="New layout"
          subtitle="Start from a production order, a delivery label, stickers or a production log"
          onPress={start}
        />
      </Rows>
    </Section>
  );
}

function ScanCodes() {
  const { data } = useRpc("documents:jobSheet");
  const { run: set, busy } = useAction((scanCode: boolean) =>
    save("documents:setJobSheet", { scanCode }).catch(
      didItLand("documents:jobSheet", {}, (now) => holds(now, { scanCode })),
    ),
  );
  usePushesOn(data !== undefined);
  if (!data) return null;
  return (
    <SettingSwitch
      icon="qr-code-outline"
      title="Codes that open the job"
      spokenTitle="Print codes on the job sheet that open the job"
      subtitle="On the job sheet, for a phone's camera or a barcode scanner."
      on={data.scanCode}
      disabled={busy}
      onChange={set}
    />
  );
}

/** The papers that the business has made up itself, and its own lists of jobs. */
export const OwnPapersSections = ({ templates: { own = [], views = [] } }: { templates: PaperTemplates }) => (
  <>
    {own.length > 0 && (
      <Section title="Other paperwork" note="Each one is in every job's Paperwork, by its name.">
        <Rows>{layoutRows(own, "document-outline")}</Rows>
      </Section>
    )}
    {views.length > 0 && (
      <Section
        title="Your own lists of the jobs being made"
        note="Each one is a tab on Progress. Change how one looks on the website, in Settings → Quotes & invoices."
      >
        <Rows>
          {views.map((view) => (
            <SettingRow
              key={view.id}
              icon="list-outline"
              title={view.name}
              subtitle={changedBy("See it on Progress", view)}
              onPress={() => openScreen("/progress")}
            />
          ))}
        </Rows>
      </Section>
    )}
  </>
);
