import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { vehicleLines, vehicleTitle } from "./vehicle-words";

/** What the business drives, for those who run jobs to keep. */
export function Vehicles() {
  const read = useRpc("venueSite:vehicles");
  const refresh = useRefresh(read);

  const { runJobs } = useRole();
  return (
    <Page {...refresh}>
      <Loaded read={read} pushesOn>
        {(vehicles) =>
          vehicles.length > 0 ? (
            <Section>
              <Rows>
                {vehicles.map((vehicle) => (
                  <Row
                    key={vehicle._id}
                    left={<RowIcon icon="bus-outline" />}
                    title={vehicleTitle(vehicle)}
                    subtitle={vehicleLines(vehicle)}
                    onPress={runJobs ? () => openScreen("/vans/edit", { id: vehicle._id }) : undefined}
                  />
                ))}
              </Rows>
            </Section>
          ) : (
            <Empty
              icon="bus-outline"
              title="No vehicles yet"
              body={
                runJobs
                  ? "Add each vehicle with its height and length, and jobs say when one won't clear a venue's dock."
                  : "An owner, an admin or Production adds the vehicles."
              }
            />
          )
        }
      </Loaded>
      {runJobs && <Button label="Add a vehicle" icon="add" onPress={() => openScreen("/vans/edit")} />}
    </Page>
  );
}
