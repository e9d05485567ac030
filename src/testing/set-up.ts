import "@shopify/flash-list/jestSetup";
import "./phone/secure-store";

process.env.EXPO_PUBLIC_ZOVRI_URL = "https://zovri.example";
