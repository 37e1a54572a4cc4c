/*
 * Takes the wheel's two pictures from the configuration, once, at load.
 */
import { $config } from '@/common/config'

export const wheelImages = {
  banner: $config.wheelBanner,
  win_title: $config.wheelWinTitle,
}
