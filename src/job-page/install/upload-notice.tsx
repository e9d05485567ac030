import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import type { PhotoUploads } from "./add-photos";

/** How far the upload is, and what to do about one that has stopped. */
export function UploadNotice({ uploads: { underWay, left, stop, goOn, leaveOut } }: { uploads: PhotoUploads }) {
  if (underWay) {
    const { place, total, part } = underWay;
    return (
      <Callout
        icon="cloud-upload-outline"
        title={`Uploading ${place} of ${total}`}
        actions={<Button label="Stop" kind="secondary" onPress={stop} />}
      >
        {`${Math.floor(part * 100)}%`}
      </Callout>
    );
  }
  if (left === 0) return null;
  return (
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
  );
}
