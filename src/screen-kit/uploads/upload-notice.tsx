import { joined } from "@/words/joined";
import { Announced } from "../announced";
import { Button } from "../button";
import { Callout } from "../callout";
import type { UploadsOnScreen } from "./use-uploads";

interface UploadNoticeProps {
  uploads: UploadsOnScreen;
  /** Says what is going up, where the screen has words of its own for it; how far stands behind them. */
  title?: string;
}

/** How far the upload is, and what to do about one that has stopped. */
export function UploadNotice({ uploads, title }: UploadNoticeProps) {
  const { underWay, isSending, left, stop, goOn, leaveOut } = uploads;
  if (underWay) {
    const { number, total, part } = underWay;
    const percent = `${Math.round(part * 100)}%`;
    return (
      <Callout
        icon="cloud-upload-outline"
        title={title ? joined([title, part > 0 && part < 1 && percent], " ") : `Uploading ${number} of ${total}`}
        actions={<Button label="Stop" kind="secondary" disabled={!isSending} onPress={stop} />}
      >
        {!title && percent}
      </Callout>
    );
  }
  if (left === 0) return null;
  return (
    <Announced>
      <Callout
        tone="warning"
        icon="cloud-offline-outline"
        title={left === 1 ? "1 hasn't gone up yet" : `${left} haven't gone up yet`}
        actions={
          <>
            {/* "Stop" comes up in the first place, where a second quick tap on "Go on" mustn't land. */}
            <Button label="Leave out" kind="plain" onPress={leaveOut} />
            <Button label="Go on" onPress={goOn} />
          </>
        }
      />
    </Announced>
  );
}
