// React Native's own `fetch` hands over no answer before all of it has come.
export { fetch as streamingFetch } from "expo/fetch";
