import { $config } from './config'

/** Pictures that pages share, by day of upload and file name on the operator's image service. See demo/commonPictures.ts for what they show. */
const files = {
  timeNull: '20240318/a12960e2170877d492b868025c2ac0eccc408de07e6df.png',
  pay_fail: '20240318/296a829d8f2a5a25598b63cac03edb2d223f2a743d85d.png',
  pay_ok: '20240318/16637e797dadfcee031fd648d9a3828e2c1581b89f983.png',
  evaluate_icon: '20240318/3d1852f66d6b9d4cd62cea709dc7e85e84aa463e53808.png',
  receipt_icon: '20240318/9af898e01505f7dc139ddd71f41b256877bedfd4ff224.png',
  sign_success: '20240318/67bc479bacc18079eafb387c5e717b3557aeddd8e1cdf.png',
  sign_success_bg: '20240318/cece7c8df24ddbc4a5d777de5b77a14dffd0a99101017.png',
  receive_success: '20240318/441f1a37c857de3f7fdf40acdc81af4823e723d9a075b.png',
  error_success: '20240318/a90118a7178ec3ae5fbea2cc166106cdcf6fd95337872.png',
  sign_bg: '20240318/7fb867033be5b8c303d1e3758a9056b0cd7a64a2c962c.png',
  login_bg1: '20240318/a2db6132d0f4b0a2f2e821ae84b2ed74e4cdcde11c93e.png',
  login_bg2: '20240318/6e7f848680968759266d2feea9d4b34e0759cd26136ee.png',
  login_bg3: '20240318/5e63a5231ee4ed725bc3d80403634f57633cfd2ffa2ea.png',
  cd_jf: '20240318/82621f54f97addae73cdd975f2b87700e3ec8a8b047af.png',
  card_tab_icon_two: '20240318/1e1eacefa6c88376c817138bb4f58a04488372d24c7ce.png',
  point_bz_bg: '20240318/ee8e192162b06717bbd98ab85fcef559e9965902c33bc.png',
  ygjf_icon: '20240318/59a9421007e68c74909bd1a1d275f4a4e8abc0dd65cf2.png',
  ep_bg: '20240318/705e9fd3da5350f1649b5c5c892a406e5a8dbdd8ce9d2.png',

  // The illustrated quick-entry home.
  qbg: '20240402/76eebddab6725a315767e11232820196c6bf52a960fac.png',
  qczzz: '20240402/24abbc9601d7c0cb2b79a79192b26d1408298f7e68b5c.png',
  qcwfw: '20240402/08a4be6775fe5d86e9b4cef0e1bd4350bb3e070923b2d.png',
  qdh: '20240402/e8cd85bffbc114382b2e1e312775d209b3b6e078bc3ab.png',
  qfwzz: '20240402/ce7f4b31e58436a542176f42d989d18bda9d0f479ef93.png',
  qjzfw: '20240402/ae0d9e7e4906aa6188107c2a801102f5f4a547bd869e2.png',
  qkdyz: '20240402/96fbfe7e51a6a902f2d9bf10d8708aff5f156539bd132.png',
  qlb: '20240402/64ba203222a3200f4544d9e01f87747e3ecd2e5f11644.png',
  qllzz: '20240402/8f9507bff125cc217a8a34258a97972bb3cb4eee462c8.png',
  qrw: '20240402/ea4745d8639e6092c9876ae5fba7668b54c5eb23e75bd.gif',
  qrz: '20240402/9e0ddd36b99857a34924dcda98464e5a722074ad3345a.png',
  qsqcy: '20240402/d8b84f5a6874b2c5aaa2fffefae8fe4cd097a375b8091.png',
  qsqfw: '20240402/487ecdc4519ce6930aca84962bf1c4219420d8048b4a4.png',
  qsxd: '20240402/8fef208e30fd0fdbd3be422a3696b893200e3cfb7ce7c.png',
  qss: '20240402/93d8789edf4eca86fac3c4ee933da2597a717458de8eb.png',
  qwz: '20240402/24f2ed575b0393482292be5d5029b9953e18e907d788a.png',
  qxx: '20240402/0e0bbb4ee8729ee3261a9932246e6ffde301957044621.png',
  qxx2: '20240402/01c23a3102566549067791ed235ee6fe8830e2418506a.png',
  qxxsh: '20240402/8d243bb4659433aea1fccfb4a076a9068cf397a8464af.png',
  qylzz: '20240402/228093026880de5794c7badf1d4543b3cb22c7e50dec8.png',
  qzq: '20240402/5a66b59b7c1d53d3fa5a1dd83d4fd956263d11aa2c05d.png',
  renwu2: '20240402/09a3405b464d61f0176825071672ef6ed1858a3f94473.png',
  xqc: '20240402/fa5a5b6c048b5c374fe7b9bd09986e4340c30b16d6dd2.png',
  xqcqx: '20240402/b00a5535ef298de7600846861c03f3e1aa23ca4ba74ad.png',
  tg: '20240402/087a94c8191a4fb504af9fd58f206adf6d8cbad3b23fe.png',
  mzj: '20240402/0bc8270cd0bb5513d33469b6f4a5f87f079499b843464.png',
  kdyxr: '20240402/b37ed880aea7f491e287136679b8e6965b030965edeea.gif',
  rwskd: '20240402/6be867073adb4dd8887d529dd49cc8bf787b04f8057e9.png',
  rw3: '20240402/9b82aed5b35d49903766e38631258bebc138a980cbb84.gif',
  lgrw: '20240402/29631db777a44bda77e92615a90115b5c54c5235324d0.gif',
  qfwy: '20240402/c5787ec78914543e958c7455a830ad51626b918d69ee5.png',
  qpz: '20240402/d3962fdb59579978317f407187bef33ed4799f66f24e6.png',
  qlgrw: '20240402/ce3a23f82e42877063e17bec6c5147ab10bdc2a17bcee.png',
}

export type CommonImage = keyof typeof files

/** The addresses of the shared pictures. */
export const commonImages = Object.fromEntries(
  Object.entries(files).map(([name, file]) => [name, $config.img_url_service + file]),
) as Record<CommonImage, string>
