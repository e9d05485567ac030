import { useLockScreenInstall } from "@/app-frame/phone-widgets";
import { posthog } from "@/app-frame/product-analytics";
import { Divider } from "@/screen-kit/divider";
import { Row, RowIcon } from "@/screen-kit/row";
import { Toggle } from "@/screen-kit/toggle";

interface LockScreenRowProps {
  jobId: string;
}

/** Puts today's install on the locked phone, where the phone can show it. */
export function LockScreenRow({ jobId }: LockScreenRowProps) {
  const { offer, on, busy, show, hide } = useLockScreenInstall(jobId);
  if (!offer) return null;
  const flip = async (next: boolean) => {
    if (!next) return hide();
    if (await show()) posthog.capture("install on lock screen", { surface: "phone", job_id: jobId });
  };
  return (
    <>
      <Row
        left={<RowIcon icon="phone-portrait-outline" />}
        title="Show on Lock Screen"
        subtitle={
          on ? "On. It comes off when the day's done." : "Where, who meets the van and lines ready, without unlocking."
        }
        right={
          <Toggle
            accessibilityLabel="Show today's install on the Lock Screen"
            value={on}
            disabled={busy}
            onValueChange={flip}
          />
        }
      />
      <Divider />
    </>
  );
}
