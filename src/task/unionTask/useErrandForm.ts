import { computed, reactive, ref, watch } from 'vue'
import { isFine } from '@/common/checks'
import type { TaskFormItem, TaskOption } from '@/common/endpoints/errand'
import { showToast } from '@/common/feedback'
import { jumpTo, needsLogin } from '@/common/navigate'
import { onLoad } from '@/common/page'
import { isPositionPicked, keepPosition } from '@/common/place'
import { chooseLocation } from '@/common/platform/mapChooser'
import type { Figure } from '@/common/records'
import { route } from '@/common/route'
import { ask } from '@/common/send'
import { comingTime } from '@/components/form/comingTimes'
import { useAnswer } from '@/composables/useAnswer'
import { useHandBack } from '@/composables/useHandOver'
import { useInFront } from '@/composables/useInFront'
import { takePicture } from '@/composables/usePictures'
import { useSubmit } from '@/composables/useSubmit'
import { contentOf } from '../errands'
import { usePlaceErrand } from '../usePlaceErrand'
import type { ErrandType } from './errandRules'
import { emptyPickup, formOf, missingIn, missingInPickup, pickupsOf, totalOf } from './errandRules'

const notConfigured = '商家还未配置物品类型和重量参数'
const expiryHours = ['1', '2', '3', '5', '12', '24']

/** An errand that is being published. `ErrandPage` draws what all kinds have, `ErrandEntry` one entry of the form. */
export function useErrandForm(type: ErrandType) {
  const id = ref('')
  const infoTask = ref<TaskFormItem[]>(formOf[type]())
  /** The operator's own form. */
  const own = useAnswer('getTa_utTaskTypesDe', { params: () => ({ id: id.value }) })
  const offer = useAnswer('getTa_utTaskDefaultTypesDe', { params: () => ({ id: id.value }) })
  const { data: terms, failed, load: getData } = type === 1 ? own : offer
  /** What can be chosen from: the weights and the types of goods. */
  const choices = computed((): Record<string, TaskOption[] | undefined> =>
    Object.fromEntries((offer.data.value?.types ?? []).map(({ type: kind, options }) => [kind, options])))

  watch(own.data, (form) => {
    if (!form) return
    infoTask.value = contentOf({ task_content: form.task_cat_content })
    for (const { type: kind, front_data } of infoTask.value) {
      if (kind !== 'address') front_data.param_value ??= ''
      // A stepper begins at one.
      if (kind === 'step') front_data.param_value ||= 1
    }
  })
  watch(offer.data, found => void (found && !found.types.length && showToast(notConfigured)))

  const address = ref({ addressName: '', lat: '' as Figure, lng: '' as Figure })
  const openProperty = ref<boolean>()
  const plot = ref({ plot_id: '' as Figure, plot_name: '', plot_address: '' })
  const area = ref({ id: '' as Figure, area_name: '' })
  /** The entry that an address is chosen for. */
  let addressIndex = -1

  async function getOpenProperty() {
    const settings = await ask('getTa_utopenProperty')
    if (settings) openProperty.value = Number(settings.open) === 1
  }

  onLoad((query) => {
    id.value = query.id ?? ''
    void getData()
    void getOpenProperty()
  })

  const pickPlot = useHandBack('okCommunity', ({ plot_id, plot_name, plot_address }) => plot.value = { plot_id, plot_name, plot_address })
  const chooseCommunity = () => pickPlot('/property/estate/community?type=2')

  const pickArea = useHandBack('chooseUTHouse', chosen => area.value = chosen)
  const chooseCommunityTwo = () => pickArea('/task/unionTask/community')

  /** Where the errand is, or with a target where one of its entries or things leads. */
  async function chooseSendAddress(target?: (place: { name: string, lat: number, lng: number }) => void) {
    const place = await chooseLocation()
    if (!place) {
      showToast('取消选择或定位失败')
      return
    }
    const { name, latitude: lat, longitude: lng } = place
    // The other pages go by it, too, unless the user has picked a place for them himself.
    if (!isPositionPicked()) keepPosition(place)
    if (target) target({ name, lat, lng })
    else address.value = { addressName: name, lat, lng }
  }

  const pickAddress = useHandBack('addressData', ({ province, city, area, address: detail_address, name, mobile }) => {
    const entry = infoTask.value[addressIndex] ?? infoTask.value.find(one => one.type === 'address')
    if (!entry) return
    Object.assign(
      entry.front_data,
      { province: province?.name, city: city?.name, area: area?.name, detail_address },
      type !== 1 && { name, mobile },
    )
  })
  function chooseAddress(index: number) {
    addressIndex = index
    if (!needsLogin()) pickAddress('/express/address/index?type=3')
  }

  const { submit: changeImg } = useSubmit(async (index: number) => {
    const url = await takePicture()
    if (url) infoTask.value[index].front_data.param_value = url
  })

  /** The sheet that is open, and the entry that it is for; `child` is a thing to be picked up. */
  const sheet = reactive({ timeShow: false, typeShow: false, index: -1, child: -1 })
  const entry = computed(() => infoTask.value[sheet.index] as TaskFormItem | undefined)

  const typeList = computed((): TaskOption[] => {
    const { type: kind, back_data } = entry.value ?? { type: '' }
    if (kind === 'end_time') return expiryHours.map(hours => ({ option_name: `${hours}小时` }))
    if (kind === 'select') {
      return Object.entries(back_data?.options ?? [])
        .flatMap(([at, option]) => option ? { ...option, option_index: option.option_index ?? Number(at) } : [])
    }
    return choices.value[kind === 'child' ? 'select_kg' : kind] ?? []
  })

  function showTime(index: number) {
    Object.assign(sheet, { index, timeShow: true })
  }

  function selectTime(picked: string[]) {
    const time = comingTime(picked)
    if (!time) showToast('时间需延后当前时间1小时')
    else if (entry.value) entry.value.front_data.param_value = time
  }

  async function chooseSelect(index: number, child = -1) {
    Object.assign(sheet, { index, child })
    if (!typeList.value.length && failed.value) await getData()
    if (typeList.value.length) sheet.typeShow = true
    else if (terms.value) showToast(notConfigured)
  }

  /** The place of what was chosen before in the open sheet. */
  const chosenType = computed(() => {
    const { type: kind, front_data } = entry.value ?? { type: '' }
    if (kind === 'end_time') return expiryHours.indexOf(String(front_data?.param_value))
    if (kind === 'select') {
      return typeList.value.findIndex(({ option_index }) => String(option_index) === String(front_data?.param_value))
    }
    const name = kind === 'child' && entry.value ? pickupsOf(entry.value)[sheet.child]?.kgName : front_data?.param_name
    return typeList.value.findIndex(({ option_name }) => option_name === name)
  })

  /** A choice takes the place of the former one, with its price. */
  function selectType(at = 0) {
    const { option_name, option_price = 0, option_index } = typeList.value[at]
    if (!entry.value) return
    const { type: kind, front_data } = entry.value
    if (kind === 'end_time') front_data.param_value = expiryHours[at]
    else if (kind === 'select') front_data.param_value = option_index
    else if (kind === 'select_type') front_data.param_name = option_name
    else if (kind === 'select_kg') Object.assign(front_data, { param_value: option_price, param_name: option_name })
    else Object.assign(pickupsOf(entry.value)[sheet.child], { kgName: option_name, price: option_price })
  }

  const totalPrice = computed(() => terms.value && totalOf(type, terms.value.base_fee, infoTask.value))

  const placeErrand = usePlaceErrand()
  const inFront = useInFront()
  async function postForm() {
    const { addressName, lat, lng } = address.value
    const orderNo = await placeErrand({
      task_content: infoTask.value, type, ...type === 1 && { task_type_id: id.value }, lat, lng, address: addressName,
      union_area_id: area.value.id,
      ...openProperty.value && { plot_id: plot.value.plot_id },
    })
    if (orderNo && await inFront()) jumpTo(route('/task/unionTask/confirmOrder', { orderNo }))
  }

  const problems = () => [
    openProperty.value === true && !plot.value.plot_id && '请关联小区',
    ...infoTask.value.filter(item => item.type === 'child').flatMap(pickupsOf).map(missingInPickup),
    ...infoTask.value.map(item => missingIn(item, type)),
  ]
  /** The button is pale until it can be sent. */
  const off = computed(() => !address.value.addressName || (type === 1 && !terms.value) || problems().some(Boolean))

  const { submit: checkForm } = useSubmit(async () => {
    if (!isFine(!address.value.addressName && '请选择任务位置')) return
    // Without its entries an errand would ask for nothing.
    if (!isFine(type === 1 && !terms.value && '任务信息还没有加载出来')) {
      if (failed.value) void getData()
      return
    }
    if (openProperty.value === undefined) await getOpenProperty()
    if (isFine(...problems())) await postForm()
  })

  return reactive({
    setSheet: (part: Partial<typeof sheet>) => Object.assign(sheet, part),
    type, infoTask, terms, failed, address, openProperty, plot, area, sheet, typeList, chosenType, totalPrice, off,
    getData, chooseCommunity, chooseCommunityTwo, chooseSendAddress, chooseAddress, changeImg, showTime, selectTime, chooseSelect,
    selectType, checkForm,
    addWp: (item: TaskFormItem) => void pickupsOf(item).push(emptyPickup()),
    delWp: (item: TaskFormItem, at: number) => void pickupsOf(item).splice(at, 1),
  })
}

export type ErrandForm = ReturnType<typeof useErrandForm>
