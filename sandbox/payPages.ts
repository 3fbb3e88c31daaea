/**
 * Pages of banks and wallets that open during a payment. They do not know the app's language, so their texts are in
 * Chinese and English.
 */
import {escapeHtml} from './kit'
import type {Call, RawReply} from './kit'

interface PayPage {
  title: string
  text: string
  color?: string
  /** One button each; its value is posted to the page's own address. */
  answers?: [value: string, label: string][]
}

export const payPage = (call: Call, {title, text, color = '#1a1f71', answers = []}: PayPage): RawReply => ({
  status: 200,
  headers: {'content-type': 'text/html; charset=utf-8'},
  body: `<!doctype html>
<html lang="zh-Hant">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { margin: 0; font: 16px/1.6 -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif; color: #323740 }
  header { padding: 20px 16px; background: ${color}; color: #fff; font-size: 20px; font-weight: 700 }
  main { padding: 8px 16px }
  p { white-space: pre-line }
  button { display: block; width: 100%; margin: 16px 0; padding: 14px; border: 0; border-radius: 25px; background: ${color}; color: #fff; font: inherit; font-weight: 600 }
  button + button { background: #f3f4f6; color: #323740 }
</style>
<header>${escapeHtml(title)}</header>
<main><p>${escapeHtml(text)}</p>
<form method="post" action="?world=${encodeURIComponent(call.world.name)}&amp;answer=">
${answers.map(([value, label]) => `<button formaction="?world=${encodeURIComponent(call.world.name)}&amp;answer=${value}">${escapeHtml(label)}</button>`).join('\n')}
</form></main></html>`,
})

export const redirectTo = (address: string): RawReply => ({status: 303, headers: {location: address}})

/** A fake captcha: a checkbox that calls the page's callback, as the real script does. */
export const captchaScript: RawReply = {
  status: 200,
  headers: {'content-type': 'text/javascript; charset=utf-8'},
  body: `
const language = new URL(document.currentScript.src).searchParams.get('hl')
const draw = () => document.querySelectorAll('.g-recaptcha').forEach(place => {
  const box = document.createElement('label')
  box.style.cssText = 'display:flex;align-items:center;gap:12px;width:270px;padding:22px 16px;border:1px solid #d3d3d3;border-radius:3px;background:#f9f9f9;font:15px sans-serif'
  const tick = document.createElement('input')
  tick.type = 'checkbox'
  tick.style.cssText = 'width:24px;height:24px'
  tick.onchange = () => tick.checked && window[place.dataset.callback]('solved')
  box.append(tick, language === 'en' ? 'I’m not a robot' : '我不是機械人')
  place.append(box)
})
if (document.readyState === 'loading') addEventListener('DOMContentLoaded', draw)
else draw()`,
}
