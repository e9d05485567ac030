import { StatusBar, StyleSheet, View } from "react-native";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { FileDocument } from "../documents/file-document";
import { FileText } from "../documents/file-text";
import { Elsewhere, type ShownFile } from "./elsewhere";
import { Pictures } from "./pictures";

interface FileBodyProps {
  file: ShownFile;
  pages: { wanted: readonly number[]; start: number };
  onNothing: () => void;
  onRetry: () => void;
  onShare: () => void;
}

/** The view that fits the file. */
export function FileBody({ file, pages, onNothing, onRetry, onShare }: FileBodyProps) {
  const { source, name, kind, hasFailed } = file;
  if (hasFailed) return <Elsewhere {...file} onRetry={onRetry} />;
  switch (kind) {
    case "picture":
    case "drawing":
      return (
        <View style={styles.dark}>
          <StatusBar barStyle="light-content" />
          <Pictures source={source} kind={kind} name={name} {...pages} onNothing={onNothing} onShare={onShare} />
        </View>
      );
    case "document":
      return <FileDocument url={sourceUrl(source)} onNothing={onNothing} />;
    case "text":
      return <FileText url={sourceUrl(source)} onNothing={onNothing} />;
    default:
      return <Elsewhere {...file} onRetry={onRetry} />;
  }
}

const styles = StyleSheet.create({
  dark: { flex: 1, backgroundColor: "#000000" },
});
