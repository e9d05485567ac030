import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { useRpc } from "@/app-frame/use-rpc";
import { sayError } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { DEFAULT_ITEMS_VIEW, ITEMS_VIEWS, type ItemsView, itemsViewOf } from "./items-view";

/** How a job's lines look, chosen once for the whole business. */
export function ItemsViewSettings() {
  const { primary } = useTheme();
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
                    onPress={() => key !== current && setItemsView(key)}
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

function setItemsView(view: ItemsView): void {
  const shows = shownIn("orgs:get", (org) => ({ ...org, settings: { ...org.settings, itemsView: view } }));
  saveAtOnce("orgs:setItemsView", { view }, { of: "itemsView", shows: [shows] }).catch(sayError);
}
