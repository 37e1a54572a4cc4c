import { expect, test } from 'vitest'
import { cleanHtml } from '@/common/cleanHtml'

test.each([
  ['<script>alert(1)</script>文', '文'],
  ['<img src="/x.png" onerror="alert(1)">', /^<img src="\/x\.png" ?\/?>$/],
  ['<a href="javascript:alert(1)">看</a>', '<a>看</a>'],
  ['<a href="java&#10;script:alert(1)">看</a>', '<a>看</a>'],
  ['<iframe src="javascript:alert(1)"></iframe>', ''],
  ['<iframe src="data:text/html,<script>alert(1)</script>"></iframe>', ''],
  ['<svg onload="alert(1)"><circle /></svg>', ''],
  ['<p style="position:fixed;top:0;color:red">盖</p>', /^<p style="top:0;color:red;?">盖<\/p>$/],
  ['<p style="posi\\74ion:fixed">盖</p>', '<p>盖</p>'],
  ['<p style="posi&#116;ion:fixed">盖</p>', '<p>盖</p>'],
  ['<p style="/**/position:fixed">盖</p>', '<p>盖</p>'],
  // What draws the text decodes an address and a style once more, and a quote in them would begin an attribute.
  ['<video src="/1.mp4&quot; onerror=&quot;alert(1)"></video>', '<video src="/1.mp4%22 onerror=%22alert(1)"></video>'],
  ['<video src="/1.mp4&#38;#34; onerror=&#38;#34;alert(1)"></video>', '<video src="/1.mp4&amp;#34; onerror=&amp;#34;alert(1)"></video>'],
  ['<video style="color:red&quot; onerror=&quot;alert(1)"></video>', '<video style="color:red\' onerror=\'alert(1)"></video>'],
  // What draws the text makes a style of these.
  ['<p align="center;position:fixed;top:0">盖</p>', '<p>盖</p>'],
  ['<font color="red;position:fixed" face="宋体&#59;position:fixed" size="4">盖</font>', '<font size="4">盖</font>'],
  ['<p dir="rtl;position:fixed">盖</p>', '<p>盖</p>'],
  ['<form action="https://evil.example"><input name="password"></form>', ''],
])('takes out what can run or cover the page: %s', (html, clean) => {
  if (typeof clean === 'string') expect(cleanHtml(html)).toBe(clean)
  else expect(cleanHtml(html)).toMatch(clean)
})

test.each([
  '<table border="1"><tbody><tr><td colspan="2" style="color:red;text-align:center">产地</td></tr></tbody></table>',
  '<p style="text-align:center"><a href="/pages/goods/goodsDetail?goodsId=1&amp;type=2">去看看</a></p>',
  '<iframe src="https://video.example/1" width="300" height="200"></iframe>',
  '<p><font color="#ff0000" size="4">大字</font></p>',
])('keeps what texts are made of: %s', (html) => {
  expect(cleanHtml(html)).toBe(html)
})

test.each([
  ['left open', '<p>一<p>二<b>三', '<p>一</p><p>二<b>三</b></p>'],
  ['closed too often', '<ul><li>一<li>二</ul></div>三', '<ul><li>一</li><li>二</li></ul>三'],
  ['too deep', `${'<div>'.repeat(5000)}字${'</div>'.repeat(5000)}`, `${'<div>'.repeat(60)}字${'</div>'.repeat(60)}`],
  ['with attributes without end', `<p ${'a="b" '.repeat(50_000)}>字</p>`, '字'],
])('keeps the text of markup that is %s', (_, html, clean) => {
  expect(cleanHtml(html)).toBe(clean)
})
