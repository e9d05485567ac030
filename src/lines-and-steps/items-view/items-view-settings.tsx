import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { useActions } from "@/screen-kit/use-action";
import { DEFAULT_ITEMS_VIEW, ITEMS_VIEWS, type ItemsView, itemsViewOf } from "./items-view";

const saveView = (view: ItemsView) =>
  save("orgs:setItemsView", { view }).catch(
    didItLand("orgs:get", {}, ({ settings }) => itemsViewOf(settings) === view),
  );

/** How a job's lines look, chosen once for the whole business. */
export function ItemsViewSettings() {
  const { primary } = useTheme();
  const { run, busy } = useActions();
  return (
    <Loaded read={useRpc("orgs:get")}>
      {({ settings }) => {
        const current = itemsViewOf(settings);
        return (
          <Page>
            <Section note="For everyone in the business, here and on the website. Only how a job's lines look: no job changes, and you can switch back any time.">
              <Rows>
                {ITEMS_VIEWS.map(({ key, label, description }) => (
                  <Row
                    key={key}
                    title={key === DEFAULT_ITEMS_VIEW ? `${label} (usual)` : label}
                    subtitle={description}
                    whole
                    right={key === current ? <Icon name="checkmark" size={20} color={primary} /> : undefined}
                    rightLabel={key === current ? "Chosen" : undefined}
                    chevron={false}
                    onPress={() => (busy || key !== current) && run(() => saveView(key), "view")}
                  />
                ))}
              </Rows>
            </Section>
          </Page>
        );
      }}
    </Loaded>
  );
}
