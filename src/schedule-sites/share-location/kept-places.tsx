import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { SharingStatus } from "@/records/location";
import { confirm } from "@/screen-kit/dialogs";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { whenSaid } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { stopTimes } from "./sharing-words";

/** Where the server knows that the user was, and the way to have it forget that. */
export function KeptPlaces({ kept: { count, lastAt } }: Pick<SharingStatus, "kept">) {
  const { danger } = useTheme();
  const now = useNow();
  const { data: trail } = useRpc("location:trail");
  const places = counted(count, "place");
  const forgetting = useAction(async () => {
    const question = `Zovri deletes the ${places} it has kept from your phone. This can't be undone.`;
    if (!(await confirm("Forget where you've been?", question, "Forget"))) return;
    await save("location:forget").catch(
      // Old places go by themselves, and a phone that shares may have sent the next one already.
      didItLand("location:mine", {}, ({ kept }) => !kept.count || (kept.lastAt === lastAt ? false : undefined)),
    );
  });
  return (
    <>
      {!!trail?.stops.length && (
        <Section title="Today">
          <Rows>
            {trail.stops.map((stop) => (
              <Row
                key={`${stop.venue?._id} ${stop.fromText}`}
                whole
                left={<RowIcon icon="location-outline" />}
                title={stop.venue?.name || "A venue that has gone"}
                subtitle={stopTimes(stop)}
              />
            ))}
          </Rows>
        </Section>
      )}
      <Section title="What Zovri has kept">
        <Rows>
          <Row title={places} subtitle={lastAt ? `The latest ${whenSaid(lastAt, now)}` : undefined} />
          <Row
            left={<RowIcon icon="trash-outline" color={danger} />}
            title="Forget where I've been"
            chevron={false}
            onPress={forgetting.run}
          />
        </Rows>
      </Section>
    </>
  );
}
