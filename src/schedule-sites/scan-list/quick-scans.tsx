/*
 * Lists the scans that have no venue, first those kept on this phone and then those the server
 * has, under one shared count. The kept ones are filtered here, while the server is asked for its
 * unplaced ones. A phone that can scan gets a start button on top, another one a row that says why
 * not.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { canScan } from "@/platform/room-scanner";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useKeptScans } from "../kept-scans/use-kept-scans";
import { KeptScanRows, ServerScanRows } from "./scan-rows";

/** Scans that were made without picking a venue, until somebody puts them at theirs. */
export function QuickScans() {
  // The role changes just the advice in the note: who may edit jobs is told how to place a scan,
  // others that the office does it.
  const { editJobs } = useRole();
  const read = useRpc("venueScans:list", { unplaced: true });
  const refresh = useRefresh(read);

  // A kept scan leaves this list as soon as it has a venueId, even if it hasn't been sent.
  const kept = useKeptScans(({ venueId }) => !venueId);
  // Until the server has answered this counts the phone's scans alone. With 1 kept and 2 on the
  // server it is 3. The empty state hangs on this sum and not on the server's list, or "Nothing
  // waiting" could stand under a kept scan.
  const count = kept.length + (read.data?.length ?? 0);
  const next = editJobs
    ? "Open one and tap Where to put it at its venue and zone."
    : "Someone in the office puts each at its venue.";
  return (
    <Page {...refresh}>
      {canScan() ? (
        <Button label="Start a quick scan" icon="scan-outline" onPress={() => openScreen("/scans/scan")} />
      ) : (
        <Section>
          <Row
            title="Scanning is on iPhone for now"
            subtitle="Quick scans made on an iPhone show here, and you can put them at their venue."
            whole
          />
        </Section>
      )}
      <Section
        title={count ? `Waiting for a venue (${count})` : "Waiting for a venue"}
        note={`Scanned with no venue picked. ${next}`}
      >
        <Rows>
          <KeptScanRows scans={kept} kind="quick" />
          <Loaded read={read}>
            {(scans) =>
              count ? (
                <ServerScanRows scans={scans} kind="quick" />
              ) : (
                <Empty
                  icon="scan-outline"
                  title="Nothing waiting"
                  body="Quick scans not yet put at a venue show here."
                />
              )
            }
          </Loaded>
        </Rows>
      </Section>
    </Page>
  );
}
