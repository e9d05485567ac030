import "@shopify/flash-list/jestSetup";
import "./phone/constants";
import "./phone/crypto";
import "./phone/abort-signal";
import "./phone/device";
import "./phone/file-system";
import "./phone/intent-launcher";
import "./phone/location";
import "./phone/notifications";
import "./phone/router-entry";
import "./phone/abort-signal";
import "./phone/secure-store";
import "./phone/task-manager";
import "./phone/updates";

process.env.EXPO_PUBLIC_ZOVRI_URL = "https://zovri.example";
