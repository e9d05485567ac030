import "./phone/abort-signal";
import "./phone/analytics";
import "./phone/constants";
import "./phone/crypto";
import "./phone/device";
import "./phone/file-system";
import "./phone/icon-font";
import "./phone/intent-launcher";
import "./phone/location";
import "./phone/long-lists";
import "./phone/notifications";
import "./phone/opening-links";
import "./phone/router-entry";
import "./phone/secure-store";
import "./phone/task-manager";
import "./phone/updates";
import "./phone/web-browser";

process.env.EXPO_PUBLIC_ZOVRI_URL = "https://zovri.example";
