import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Section } from "@/screen-kit/section";
import { CardsSection } from "./cards-section";
import { GstSection } from "./gst-section";
import { LooksSection } from "./looks-section";
import { NumbersSection } from "./numbers-section";
import { JobPapersSection, OwnPapersSections } from "./paper-sections";
import { SettingRow } from "./setting-row";

/** How the business's papers are numbered, what they say and what they print on. */
export function QuotesSettings() {
  const numbering = useRpc("numbers:peek");
  return (
    <Loaded read={numbering}>
      {(numbers) => (
        <Page>
          <NumbersSection numbering={numbers} />
          <LaterSections />
        </Page>
      )}
    </Loaded>
  );
}

/** Each shows once it has been read. */
function LaterSections() {
  const layouts = useRpc("documents:layouts").data;
  const tax = useRpc("documents:tax").data;
  const templates = useRpc("paper:templates").data;
  const cards = useRpc("documents:cards").data;
  const aiPrices = useRpc("aiPrices:get").data;
  usePushesOn(layouts !== undefined);
  usePushesOn(tax !== undefined);
  usePushesOn(templates !== undefined);
  usePushesOn(cards !== undefined);
  return (
    <>
      {!!layouts?.saved?.length && <LooksSection layouts={layouts} />}
      {tax && <GstSection tax={tax} />}
      {templates && <JobPapersSection templates={templates} />}
      {templates && <OwnPapersSections templates={templates} />}
      {cards && <CardsSection cards={cards} />}
      {aiPrices && (
        <Section title="AI prices">
          <SettingRow
            icon="sparkles-outline"
            title="AI prices"
            subtitle={
              aiPrices.setting?.model === "off"
                ? "Off. Quote prices from your own past jobs."
                : "Quote prices from your own past jobs, and your pricing rules."
            }
            onPress={() => openScreen("/ai-prices")}
          />
        </Section>
      )}
    </>
  );
}
