import { serviceImages } from '@/common/serviceImages'

/** Pictures of the regional agents' pages, on the operator's image service. */
export const agentImages = serviceImages({
  /** What the programme offers. */
  agent_bg: '20240402/agent_offer.png',
  /** Behind the agent's head, his figures and his regions. */
  agent_bg_one: '20240402/agent_map.png',
  agent_bg_two: '20240402/agent_ticket.png',
  agent_bg_three: '20240402/agent_region.png',
  /** How the documents should look: licence, back and front of an identity card. */
  img_one_bg: '20240402/agent_licence.png',
  img_two_bg: '20240402/agent_emblem.png',
  img_three_bg: '20240402/agent_portrait.png',
})
