/*
 * Serves an invitation campaign: its page, the ranking and the list of those a user has invited.
 * The page and the ranking also answer callers without a user, so they check `user` first, while
 * the last list is left to `userHandlers`. All three take the user's own part from the one
 * `invited` list, through `pastOf`.
 */
import { pastOf } from '../newAccounts'
import { handlers, userHandlers } from '../operator'
import { people } from '../people'
import { banner, goodsPicture } from '../pictures'
import '../promotionPictures'
import { timeText } from '../wallet'

const reward = 5
/** Every third one hasn't done yet what a new user should. */
const invited = [...people, ...people.map(({ nickname, ...rest }) => ({ ...rest, nickname: `${nickname}的朋友` }))].slice(0, 17).map(({ nickname }, at) => ({
  nickname, created_at: timeText(3 + at * 17), standard: at % 3 === 2 ? 0 : 1, award: at % 3 === 2 ? 0 : reward,
}))

/**
 * Each place has 13 invitations fewer than the one before, so the counts stay above zero for at
 * most fifteen people. The first place has 186 × 5 = 930 as `award`.
 */
const ranks = people.map(({ nickname, avatar }, at) => ({ rank: at + 1, nickname, avatar, invite_count: 186 - at * 13, award: (186 - at * 13) * reward }))

export const inviteCampaign = handlers({
  getLa_index: ({ user, state }) => {
    // Without a user the list is empty, and count and award come out as 0. The count includes
    // those who haven't qualified, who add nothing to the award: a full seventeen with five such
    // give 17 and 12 × 5 = 60.
    const own = user ? pastOf(state, invited) : []
    return {
      info: {
        name: '邀新有礼',
        h5_banner: banner({ title: '邀好友 领佣金', sub: '邀得越多 每人奖励越高', icons: ['party-popper', 'wrapped-gift'], colours: ['#ff8a5c', '#fc004c'], ink: '#ffffff', ratio: 1.45 }),
        h5_bg_color: '#FFEFE7',
        h5_btn_bg_color: '#FDDF6D',
        h5_btn_color: '#57141D',
        h5_btn_text: '立即邀请',
        award_type: 1,
        invite_count: own.length,
        invite_award: own.reduce((total, { award }) => total + award, 0),
        publicity_status: state.switches.inviteOver ? 1 : undefined,
        share_title: '新人专享红包等你领',
        share_desc: '注册就送 20 元新人券',
        share_image: goodsPicture('red-envelope'),
        rules_text: '<p>1. 好友通过您的海报注册，并完成首笔订单，即为达标。</p><p>2. 奖励在好友达标后 24 小时内到账。</p><p>3. 同一手机号、同一设备只计一次。</p>',
      },
      award: [{ min: 1, max: 20, award: 5 }, { min: 21, max: 50, award: 8 }, { min: 51, max: 200, award: 12 }],
    }
  },
  postLa_rankList: ({ user, state, page }) => ({
    list: page(ranks),
    // Who has invited nobody has no place.
    mine: user && pastOf(state, invited).length ? { rank: 68, nickname: user.nickname, avatar: user.avatar, invite_count: invited.length, award: invited.length * reward } : undefined,
  }),
})

export const inviteCampaignUser = userHandlers({
  getLa_userList: ({ state, page }) => ({ list: page(pastOf(state, invited)) }),
})
