// What a phone draws natively is a script of its own, with a core of its own that nobody has started.
// #ifdef APP-NVUE
import { renameCredits } from '@/common/credits'
// Renews a session that the server has ended.
import '@/common/session'
import { store } from '@/common/store'

const config = store.get('platformDefaultConfig')
if (config) renameCredits(config)
// #endif

export {}
