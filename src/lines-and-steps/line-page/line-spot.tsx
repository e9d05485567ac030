import { useRpc } from "@/app-frame/reading/use-rpc";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { joined } from "@/words/joined";

/** Where a line goes at its venue, when the floor plan has a spot for it. */
export function LineSpot({ lineId, jobId }: { lineId: string; jobId?: string }) {
  const { data } = useRpc("signSpots:forJob", jobId ? { jobId } : null);
  const spot = data?.lines.find((line) => line.lineId === lineId)?.spot;
  if (!spot) return null;
  const { name, kind, standsAs, artwork } = spot;
  const stands = standsAs || (artwork && `artwork: ${artwork}`);
  return (
    <Section title="Spot at the venue">
      <Row title={name || "A spot"} subtitle={joined([kind, stands])} whole />
    </Section>
  );
}
