import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { InstallerLink } from "@/records/portal";
import { Tabs } from "@/screen-kit/tabs";
import { space } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { UploadNotice } from "@/screen-kit/uploads/upload-notice";
import type { JobView } from "../job-view";
import { type InstallPart, lastInstallParts } from "../last-picked";
import { DaysPart } from "./days-part";
import { PhotosPart } from "./photos-part";
import { SitePart } from "./site-part";
import type { PhotoUploads } from "./use-add-photos";

interface InstallTabProps {
  view: JobView;
  installerLink?: InstallerLink;
  onSendToInstaller: () => void;
  photoUploads: PhotoUploads;
  /** Opens the page's photo viewer at one of `view.photos`. */
  onOpenPhoto: (index: number) => void;
}

/** The install days, the site and the photos. */
export function InstallTab({ view, installerLink, onSendToInstaller, photoUploads, onOpenPhoto }: InstallTabProps) {
  const { job, photos } = view;
  const [part, setPart] = useState<InstallPart>(() => lastInstallParts.get(job._id) ?? "days");
  const pickPart = (next: InstallPart) => {
    lastInstallParts.set(job._id, next);
    setPart(next);
  };
  return (
    <>
      <View style={styles.toTheEdges}>
        <Tabs
          options={[
            { key: "days", label: "Days" },
            { key: "site", label: "Site" },
            { key: "photos", label: "Photos", count: photos.length },
          ]}
          value={part}
          onChange={pickPart}
        />
      </View>
      {part !== "photos" && !photoUploads.underWay && <UploadNotice uploads={photoUploads} />}
      {part === "days" && (
        <DaysPart jobId={job._id} installerLink={installerLink} onSendToInstaller={onSendToInstaller} />
      )}
      {part === "site" && <SitePart view={view} />}
      {part === "photos" && <PhotosPart view={view} uploads={photoUploads} onOpenPhoto={onOpenPhoto} />}
    </>
  );
}

const styles = StyleSheet.create({
  // Close under the job's own tabs, which they belong to.
  toTheEdges: { marginHorizontal: -parts.page.padding, marginTop: -space.lg },
});
