import { computed, reactive, ref } from 'vue'
import type { DistanceOption } from '@/common/endpoints/localShop'
import { isPositionPicked } from '@/common/place'
import { useAnswer } from '@/composables/useAnswer'
import { usePagedList } from '@/composables/usePagedList'
import { usePlace } from '@/composables/usePlace'

/** The order by what a person spends there, and the order by sales. */
type Sorting = 'order_type' | 'sale_num'

interface Filter extends Partial<Record<Sorting, '' | 'asc' | 'desc'>> {
  distance: DistanceOption['distance']
  unit: string
}

/** What the list of local shops is asked with where nothing narrows it. */
export const allShops = { key_word: '', cate_id: '', code: '', business: '', lat: '', lng: '', order_type: '', distance: '', unit: '' }

export interface NearbyShopsOptions {
  /** What else the shops must have; read anew for each list. */
  wanted?: () => { key_word?: string, cate_id?: unknown }
  /** The stored position will do; otherwise the phone is asked. */
  stored?: boolean
  /** What the phone says isn't stored. */
  passing?: boolean
}

/** Local shops near the user. Call `start` to begin. */
export function useNearbyShops({ wanted = () => ({}), stored = false, passing = false }: NearbyShopsOptions = {}) {
  const filter = reactive<Filter>({ order_type: '', distance: '', unit: '' })
  const { list, loadStatus, loadingData, restart, end } = usePagedList('postOt_MerchantList', {
    params: () => ({ ...allShops, ...wanted(), ...position.value, ...filter }),
    immediate: false,
  })

  const { position, locate } = usePlace({
    then: () => void restart(),
    // Without a position only a distance means nothing.
    failed: () => filter.distance ? end() : list.value.length || void restart(),
    passing,
    follows: true,
  })
  const start = () => locate(!stored && !isPositionPicked())
  const load = () => position.value || !filter.distance ? restart() : start()

  const { data: distances, load: loadDistances, ready } = useAnswer('postOt_NearBy')
  const distanceList = computed((): DistanceOption[] =>
    distances.value ? [{ name: '全部', distance: '', type: 'm', value: '' }, ...distances.value] : [])
  const distance = ref(0)
  const showDistance = ref(false)

  function toggleDistances() {
    showDistance.value = !showDistance.value
    void ready()
  }

  /** In place of an order: there is one or the other. */
  function chooseDistance(index: number) {
    showDistance.value = false
    distance.value = index
    Object.assign(
      filter,
      { order_type: '', sale_num: '', distance: distanceList.value[index].distance, unit: distanceList.value[index].type },
    )
    void load()
  }

  /** Upwards first, then to and fro. */
  function sortBy(sorting: Sorting) {
    showDistance.value = false
    distance.value = 0
    const order = filter[sorting] === 'asc' ? 'desc' : 'asc'
    Object.assign(filter, { order_type: '', sale_num: '', distance: '', unit: 'm', [sorting]: order })
    void load()
  }

  return {
    list,
    loadStatus,
    /** There is nothing to ask for: within a distance of nobody knows where. */
    isNowhere: computed(() => !position.value && Boolean(filter.distance)),
    /** The next page. */
    loadingData,
    start,
    filter,
    distanceList,
    distance,
    showDistance,
    loadDistances,
    toggleDistances,
    chooseDistance,
    sortBy,
  }
}
