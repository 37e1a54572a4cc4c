import { onHide } from '@dcloudio/uni-app'
import { computed, onUnmounted, ref, shallowRef } from 'vue'
import type { BankAccount } from '@/common/endpoints/address'
import { jumpTo } from '@/common/navigate'
import type { UserInfo } from '@/common/records'
import { ask } from '@/common/send'
import { mapText, maskAccount, maskName } from '@/common/text'
import { useHandBack } from '@/composables/useHandOver'

/** 1 Alipay, 2 WeChat, 4 bank card. */
export type Channel = 1 | 2 | 4

interface ChannelRow {
  type: Channel
  name: string
  /** Where the money goes, in words. Empty: nothing is bound yet. */
  account: string
  note?: string
  /** The button of a channel that isn't bound. */
  bind: string
}

/** The ways in which a withdrawal can be paid out, and the chosen one. */
export function useChannels() {
  /** Holds the digit of each offered channel. */
  const offered = ref('')
  const user = shallowRef<UserInfo>()
  const card = shallowRef<BankAccount>()
  const channel = ref<Channel>()

  const rows = computed(() => {
    const { bind_wechat, bind_alipay, alipay_account, mobile } = user.value ?? {}
    // What isn't bound comes as null, or as an empty record.
    const holder = mapText(bind_alipay)
    const all: ChannelRow[] = [
      { type: 2, name: '微信', account: mapText(bind_wechat), bind: '去绑定' },
      {
        type: 1,
        name: '支付宝',
        account: holder && `${maskName(holder)}-${maskAccount(alipay_account)}`,
        note: mapText(alipay_account) === mapText(mobile) ? '支付宝账户与登录账户一致' : '支付宝账户与登录账户不一致,请谨慎提现。',
        bind: '去绑定',
      },
      {
        type: 4,
        name: '银行卡',
        account: card.value ? [card.value.name, card.value.bank_name].filter(Boolean).join('-') : '',
        note: card.value?.card_no,
        bind: '去添加',
      },
    ]
    return all.filter(({ type }) => offered.value.includes(String(type)))
  })

  /** Brings the held card up to date; without one the first is held. */
  async function loadCards() {
    const known = await ask('getAd_bankList')
    if (known === undefined) return
    const bankList = known?.bankList ?? []
    card.value = bankList.find(({ id }) => id === card.value?.id) ?? bankList[0]
    if (!card.value && channel.value === 4) channel.value = undefined
  }

  function offer(channels: string) {
    offered.value = channels
    if (channels.includes('4')) void loadCards()
  }

  const openCards = useHandBack('chooseBank', picked => card.value = picked)
  const pickCard = () => openCards('/hetero/bank/list?type=1')

  let timer: ReturnType<typeof setTimeout> | undefined
  onHide(() => clearTimeout(timer))
  onUnmounted(() => clearTimeout(timer))

  /** Where a channel is bound, and after how long that opens. */
  const binding: Record<Channel, { open: () => void, delay: number }> = {
    1: { open: () => jumpTo('/pages/set/setAli'), delay: 0 },
    2: { open: () => jumpTo('/pages/set/set'), delay: 1000 },
    4: { open: pickCard, delay: 1000 },
  }

  function choose({ type, account }: ChannelRow) {
    if (!user.value) return
    clearTimeout(timer)
    if (account) channel.value = type
    else timer = setTimeout(binding[type].open, binding[type].delay)
  }

  return { rows, user, card, channel, offer, choose, pickCard }
}
