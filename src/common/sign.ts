import md5 from 'blueimp-md5'
import { now } from './clock'
import { $config } from './config'
import { store } from './store'

/** The signature covers these headers, in this order. */
const signed = ['u-pmid', 'u-sid', 'u-t', 'u-ua', 'u-uid', 'u-ver']

/** The headers by which the server knows the app, its session and its user. */
export function signedHeaders(sid = store.get('uSid')) {
  const device = store.get('dispose')
  const system = device?.osName === 'ios' ? 'ios' : 'android'
  const headers: Record<string, string | undefined> = {
    'u-pmid': $config.pmid,
    'u-ver': uni.getAppBaseInfo().appVersion,
    'u-dev': device?.ua ?? '',
    'u-ua': `${system}.*MicroMessenger.*${system}`,
    'u-sid': sid,
    'u-uid': store.get('userInfo')?.no,
    'u-t': String(Math.floor(now() / 1000)),
    'platform': $config.platform,
  }
  const text = signed.filter(name => headers[name]).map(name => name + headers[name]).join('')
  headers['u-sign'] = md5(text)
  return Object.fromEntries(Object.entries(headers).filter((header): header is [string, string] => header[1] !== undefined))
}
