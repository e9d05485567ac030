import { StyleSheet } from "react-native";
import { WebPage } from "@/platform/web-page";
import type { DriveReading } from "@/records/file-readings";
import { docPage } from "./doc-page";

/** A document to read. Its links lead nowhere. */
export const DocView = ({ reading }: { reading: DriveReading }) => (
  <WebPage page={{ html: docPage(reading) }} style={styles.page} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#FFFFFF" },
});
