import { callTool } from '@/components/goods/tools'

/** Whoever waits for money or work, or can't agree with the other side, has the operator to ask. */
export const callService = { name: '联系客服', run: () => callTool(undefined, '暂无客服').run() }
