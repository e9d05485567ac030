import "@/shell/start";
