import { Text } from "react-native";
import { Row } from "@/screen-kit/row";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";

interface FigureProps {
  label: string;
  value: string;
  note?: string;
  color?: string;
}

/** One of a job's figures. */
export function Figure({ label, value, note, color }: FigureProps) {
  const theme = useTheme();
  return (
    <Row
      title={label}
      subtitle={note}
      whole
      right={<Text style={[font.body, equalDigits, { color: color ?? theme.text, fontWeight: "700" }]}>{value}</Text>}
      rightLabel={value}
    />
  );
}

/** A figure while its read is on its way, once it is there, and when there is none; nothing where the read has failed. */
export function figureWords(read: { isPending: boolean; isSuccess: boolean }, amount?: number | null): string {
  if (read.isPending) return "…";
  if (!read.isSuccess && amount == null) return "";
  return amount == null ? "—" : money(amount, true);
}
