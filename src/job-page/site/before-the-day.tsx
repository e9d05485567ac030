import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { JobSiteCheck } from "@/records/job-site-check";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { holds } from "@/screen-kit/saving/save-values";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { checkRows, checkTitle, inductedWords, pickedVehicle, vehicleOptions, vehicleWords } from "./check-words";

interface BeforeTheDayProps {
  jobId: string;
}

/** What could stop the install: the dock, the vehicle, the inductions. */
export function BeforeTheDay({ jobId }: BeforeTheDayProps) {
  const check = useRpc("venueSite:jobCheck", { jobId }).data;
  usePushesOn(!!check);
  const theme = useTheme();
  if (!check) return null;
  const { venue, zone, site, checks, inducted } = check;
  const openPlace = () =>
    zone ? openScreen("/venues/zone", { id: zone._id }) : openScreen("/venues/[id]", { id: venue._id });
  return (
    <Section title={checkTitle(check)}>
      <Rows>
        {checkRows(checks).map(({ icon, colour, title, subtitle }) => (
          <Row
            key={`${title} ${subtitle}`}
            whole
            left={<Icon name={icon} size={22} color={theme[colour]} />}
            title={title}
            subtitle={subtitle}
          />
        ))}
        <VehicleRow jobId={jobId} check={check} />
        {site.induction?.needed && (
          <Row whole title="Inducted" subtitle={inductedWords(inducted)} onPress={() => openScreen("/inductions")} />
        )}
        <Row title={`How to get into ${zone?.name ?? venue.name}`} onPress={openPlace} />
      </Rows>
    </Section>
  );
}

/** Which vehicle goes, for those who run jobs to pick. */
function VehicleRow({ jobId, check }: { jobId: string; check: JobSiteCheck }) {
  const { runJobs } = useRole();
  const choose = useChooser();
  const { run } = useAction(async () => {
    const picked = await choose({ title: "Which vehicle?", options: vehicleOptions(check) });
    if (picked === null) return;
    const change = { vehicleId: pickedVehicle(picked) };
    await save("venueSite:setJobVehicle", { jobId, ...change }).catch(
      didItLand("venueSite:jobCheck", { jobId }, (now) => holds(now, change)),
    );
  });
  const mayPick = runJobs && check.vehicles.length > 0;
  return <Row whole {...vehicleWords(check, runJobs)} onPress={mayPick ? run : undefined} />;
}
