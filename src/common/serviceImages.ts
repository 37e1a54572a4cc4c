import { $config } from './config'

/** Addresses on the operator's image service, by the names that their files are given here. */
export const serviceImages = <Name extends string>(files: Record<Name, string>) => Object.fromEntries(
  Object.entries<string>(files).map(([name, file]) => [name, $config.img_url_service + file]),
) as Record<Name, string>
