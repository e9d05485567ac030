import type { ComponentProps } from "react";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useTheme } from "@/screen-kit/theme";

const SettingIcon = ({ icon }: { icon: IconName }) => <Icon name={icon} size={22} color={useTheme().muted} />;

/** One setting, with what it is set to in full. */
export const SettingRow = ({ icon, ...row }: ComponentProps<typeof Row> & { icon: IconName }) => (
  <Row {...row} whole left={<SettingIcon icon={icon} />} />
);

export const SettingSwitch = ({ icon, ...row }: ComponentProps<typeof SwitchRow> & { icon: IconName }) => (
  <SwitchRow {...row} whole left={<SettingIcon icon={icon} />} />
);
