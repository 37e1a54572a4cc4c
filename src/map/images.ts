/*
 * Gathers the pictures that the map's pages show under short keys, in one object. The paths in
 * `files` go through `serviceImages`, and what comes back is spread into `mapImages` beside a
 * picture from the app's own bundle. `files` isn't exported, so other modules reach a picture by
 * its key in `mapImages`. The spread runs once, when the module is first loaded.
 */
import { serviceImages } from '@/common/serviceImages'

/**
 * Pictures of the map's pages, by day of upload and file name on the operator's image service. See demo/mapPictures.ts for
 * what they show.
 */
const files = {
  chb_bg: '20231127/b34cb9ee5673932cbbc3c327a2425e96e2b7a41e8518c.png',
  k_bj: '20231127/2048a7803ed11b98558c441c833332f42815b10b33ca9.png',
  db: '20231127/9888a674395208e5395bd93d2ad8d74eed7cf8ce373ac.png',
  dh: '20231127/18f040cdc002b727952590521be2ccfa7819b06f2b93f.png',
  dh_1: '20231127/79b701456ec5f8fa50683ff49a9c9108d6b4f514a4672.png',
  dh_2: '20231127/c3f2569f32436d3abf2b138dd817c7d407cbd7cdb9478.png',
  dwhb: '20231127/dacfc4b0e6a9d2a523c61c6c577d4c9ca334da2050ba0.png',
  empty: '20231127/7b40c75e76c4037281b26d2e99efc07370d0b53c881bd.png',
  fb: '20231127/fc2800b5f4891f37a14e4d73beea270fdc0acbe357d25.png',
  fdt: '20231127/10c361bd8d754f28a4518878bfba6678f3dfee5a15287.png',
  fhb: '20231127/47a3687950437137c5ff908f48c9d5d3e7eadefa550d0.png',
  fx_1: '20231127/3f7abebb216dd64775733b0da1d60478a12bde2d1f107.png',
  grzx: '20231127/011b7b07506d4f979f69155f3bce2c9d63396a80ac927.png',
  gz: '20231127/4f3986d06114bd88de93fdf55ff3108d95332ee894eda.png',
  gz_1: '20231127/468d0dad97962632edfd1e3ad545259fdeae7573ddadb.png',
  hb: '20231127/038e6afcfed4a44f2a1373968ffa17f6d272a2424ddfd.png',
  hb_1: '20231127/43c9a7c01d6483828c7aff6d5ec9b6043d1805bdea222.png',
  hb3: '20231127/4d602f4d081c616a10b1c06a6568c650b26c9ffce78fa.png',
  hbjl: '20231127/638ed89abde04ef03b471c78583e5c88b1d6cec2c920c.png',
  phb: '20231127/a9a9fa719f7b436da11c92b3fa8638be64966755d1dce.png',
  qz: '20231127/cd9be6b6d7f5562019c5b0f29fb07389f3ac83ab77fc3.png',
  sj: '20231127/530bb1f9b1a2e3e586007ebb954b38f7d876cbe80a788.png',
  sq_bj: '20231127/1bf8e7e50b520096b480bda9d377c12608be1110df7af.png',
  sx: '20231127/4ca5ba54b44c3b32e106a73adc8946b40ed37c9cf456f.png',
  tj: '20231127/6821c1974fdc6bf41d779a82acee433ca5e9ec62e04e7.png',
  tx: '20231127/f16238c309c897665589a95b06df5668280941abd22aa.png',
  wgg: '20231127/d263dbff1dbdb6630dafe042f5016c59d0b6d9f54e4f7.png',
  pyq: '20231127/c5d3aa9a8ec15f122077b0f48323f05e2367cb5347e8b.png',
  wxhy: '20231127/126071ea924b7f9bed95620b3d65b07697c863c66c84d.png',
  gb: '20231128/84e8b03dc065a8adcd708d8b73c028c16b33caed0784a.png',
  sign_success: '20231130/b4403acdbb1ddc4540a4ff3ce557da43d099acf8857c5.png',
}

/**
 * A further picture on the service needs just a line in `files`: the spread brings its key along.
 * `iconPath` is kept out of `files` because its path starts at the app's own static folder and
 * must not pass through `serviceImages`. It stands after the spread, so it would win over an entry
 * of the same name there.
 */
export const mapImages = {
  ...serviceImages(files),
  /** An envelope on the map. It comes with the app: a phone's map draws dozens of them at once. */
  iconPath: '/static/map/envelope.png',
}
