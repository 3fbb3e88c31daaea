/** Fonts look as they do in the font picker, and the text as it will on the profile. */
export const editorStyles = `
.vako-editor {
  min-height: 100%; box-sizing: border-box; padding: 0 16px 16px; outline: none;
  font: 400 16px/24px -apple-system, Roboto, "PingFang HK", "Noto Sans TC", "Noto Sans HK", sans-serif;
  letter-spacing: .5px; color: #323740; caret-color: #2CB5BA;
  white-space: pre-wrap; white-space: break-spaces; overflow-wrap: break-word; font-variant-ligatures: none;
}
.vako-editor p { margin: 0 0 4px; }
.vako-editor ul, .vako-editor ol { margin: 0 0 4px; padding-left: 24px; }
.vako-editor img { display: block; max-width: 100%; margin: 8px 0; border-radius: 8px; }
.vako-editor img.ProseMirror-selectednode { outline: 2px solid #2CB5BA; }
.vako-editor .headline3 { font-size: 20px; line-height: 28px; font-weight: 600; letter-spacing: .15px; }
.vako-editor .headline4 { font-size: 16px; line-height: 24px; font-weight: 600; letter-spacing: .15px; }
.vako-editor .caption { font-size: 12px; line-height: 16px; letter-spacing: .4px; }
.vako-editor p.is-editor-empty:first-child::before {
  content: attr(data-placeholder); float: left; height: 0; color: #8F96A4; pointer-events: none;
}
`
