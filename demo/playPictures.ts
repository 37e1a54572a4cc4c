import { wheelImages } from '@/integral/smoke/images'
import { syceebackground } from '@/task/redEnvelope/images'
import group from './banners/envelopeGroup.svg?raw'
import wheel from './banners/wheel.svg?raw'
import win from './banners/win.svg?raw'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the lucky wheel and the group of red envelopes.

for (const [address, picture] of [[wheelImages.banner, wheel], [wheelImages.win_title, win], [syceebackground, group]]) {
  servicePictures[address.replace(/^.*\/|\.\w+$/g, '')] = () => picture
}
