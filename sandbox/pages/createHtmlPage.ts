import {framedPageScript} from '@/platform/webView/framedPage';
import {escapeHtml} from '@/utils/webPages';

/** Creates a page that the app can open in its web view. */
export const createHtmlPage = (title: string, content: string) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<script>${framedPageScript}</script>
<style>
  :root {color-scheme: dark}
  body {margin: 0; background: #0b0f14; color: #e2e8f0; font: 17px/1.55 system-ui, sans-serif}
  main {max-width: 34em; margin: 0 auto; padding: 28px 20px 56px}
  h1 {margin: 0 0 .6em; font-size: 28px; line-height: 1.15; font-style: italic; color: #fff}
  h2 {margin: 1.6em 0 .4em; font-size: 19px; color: #4ade80}
  p, ul, ol {margin: .6em 0}
  li + li {margin-top: .4em}
  .card {margin: 18px 0; padding: 18px; border-radius: 12px; background: #161d26}
  .amount {font-size: 34px; font-weight: 800; color: #fff}
  .button {display: block; box-sizing: border-box; width: 100%; margin-top: 12px; padding: 14px; border: 0;
    border-radius: 10px; background: #4ade80; color: #052e16; font: inherit; font-weight: 700;
    text-align: center; text-decoration: none; cursor: pointer}
  input {box-sizing: border-box; width: 100%; padding: 10px; font: inherit}
  .quiet {background: #273241; color: #e2e8f0}
</style>
</head>
<body><main><h1>${escapeHtml(title)}</h1>${content}</main></body>
</html>`;
