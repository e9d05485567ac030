/*
 * Draws the rows for scans on the phone and for scans on the server, with the words made elsewhere
 * for the kind of list. Both sorts open the same scan page and differ in the id they pass, and
 * server rows can have a picture.
 */
import { StyleSheet } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { VenueScanEntry } from "@/records/venue-scans";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { radius, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import type { KeptScan } from "../kept-scans/kept-scans";
import { sendingOf } from "../kept-scans/send-scans";
import { keptScanWords, type ListKind, serverScanWords } from "./scan-row-words";

/**
 * Takes the localId of a scan on the phone as well as the id of one on the server, so the page
 * behind it has to tell them apart.
 */
const openScan = (id: string) => openScreen("/scans/[id]", { id });

/** The scans that are still on this phone. */
export function KeptScanRows({ scans, kind }: { scans: KeptScan[]; kind: ListKind }) {
  // Read once for the whole list, so that all rows name their days from the same moment.
  const now = useNow();
  return (
    <Rows>
      {scans.map((scan) => (
        <Row
          key={scan.localId}
          {...keptScanWords(scan, sendingOf(scan.localId), kind, now)}
          whole
          onPress={() => openScan(scan.localId)}
        />
      ))}
    </Rows>
  );
}

/** The scans that the server has. */
export function ServerScanRows({ scans, kind }: { scans: VenueScanEntry[]; kind: ListKind }) {
  // Fills the thumbnail's square behind the picture, so the square is there before the picture has
  // loaded.
  const { input } = useTheme();
  const now = useNow();
  return (
    <Rows>
      {scans.map((scan) => (
        <Row
          key={scan.id}
          {...serverScanWords(scan, kind, now)}
          left={scan.thumb && <AuthImage uri={scan.thumb} style={[styles.thumb, { backgroundColor: input }]} />}
          whole
          onPress={() => openScan(scan.id)}
        />
      ))}
    </Rows>
  );
}

const styles = StyleSheet.create({
  thumb: { width: 44, height: 44, borderRadius: radius.sm },
});
