import type { InjectionKey, Ref } from 'vue'
import type { UserInfo } from '@/common/records'

/** The personal centre gives its blocks the user's record; nothing for a guest. */
export const userKey: InjectionKey<Ref<UserInfo | undefined>> = Symbol('user')
