/*
 * Builds the full record that a single place's page shows, grouped by kind of place. The entries
 * of `world` go through detailsOf, which copies each one, adds its label resources and then the
 * fields that its kind alone needs; traffic places pass through unchanged. Stores and stories are
 * looked up for each place on the way. The work happens once, when the module loads, so `world`
 * has to be complete by then.
 */
import type { PlaceDetail, PlaceKind } from '../../src/subjects/places/detail.api'
import { type Entry, idOf, picture } from './entry'
import { image } from './images'
import { world } from './index'
import { resourceLabels } from './labels'
import { stores } from './stores'
import { storyOf } from './stories'

/**
 * Shopping asks with true and travel with false, so one area can answer with two different stores.
 * The first match wins, and an area without such a store gives undefined.
 */
const storeIn = ({ areaCode }: Entry, sellsGoods: boolean) =>
  stores.find((one) => one.areaCode === areaCode && one.sellsGoods === sellsGoods)?.subMchId

const paragraphs = (...lines: string[]) => lines.map((line) => `<p>${line}</p>`).join('')

/**
 * Restaurants pass their own `story`, because their intro already goes into oneSentenceStr; the
 * other kinds fall back to the intro.
 */
const business = (
  place: Entry & { businessTime: string },
  advice: string,
  story = place.intro,
) => ({
  telephone: place.phone,
  businessTimeStr: place.businessTime,
  intro: paragraphs(story, advice),
})

/**
 * The order of the spreads matters: `more` comes last, so a kind's field replaces the entry's
 * field of the same name, as numbersOf does with phone.
 */
const detailsOf = <T extends Entry>(places: T[], more: (place: T) => Partial<PlaceDetail>) =>
  places.map((place) => ({
    ...place,
    labelResourceVoList: resourceLabels(place.labels),
    ...more(place),
  }))

/** No list shows it; an old link still leads to it. */
export const CLOSED_RESTAURANT = '140000001'

/** The services part two numbers in different ways. */
const secondNumbers = {
  [idOf('travel', '澜川山海国旅')]: ';0500-6120099',
  [idOf('revolution', '百灯巷印刷所旧址')]: ',0500-6120077',
}
/**
 * The second number brings its own separator, so it is simply appended; a place without one keeps
 * its phone as it is.
 */
const numbersOf = ({ id, phone }: Entry) => phone + (secondNumbers[id] ?? '')

/**
 * Kept apart because `food` uses it twice: as the whole list, and for its first item, which is the
 * base of the closed restaurant.
 */
const restaurants = detailsOf(world.business, (place) => ({
  ...business(
    place,
    '饭点常要等位，可以先打电话留座。有儿童餐椅，忌口请在点菜时告诉我们。',
    `${place.name}开在${place.countyName}，食材当天采买，卖完为止。`,
  ),
  oneSentenceStr: place.intro,
  recommendImages: [1, 2, 3, 4].map((dish) => picture('food', `${place.id}-${dish}`)),
}))

/** The places as their own pages get them. */
export const placesByKind: Record<PlaceKind, (Entry & PlaceDetail)[]> = {
  food: [
    ...restaurants,
    {
      ...restaurants[0],
      id: CLOSED_RESTAURANT,
      storeId: CLOSED_RESTAURANT,
      storeName: '老码头面馆',
      status: 0,
    },
  ],
  entertainment: detailsOf(world.recreation, (place) => ({
    ...business(place, '节假日建议提前一天预约；十二岁以下的孩子需要大人陪同。'),
    videoUrl: image('/media/festival.mp4'),
  })),
  shopping: detailsOf(world.mall, (place) => ({
    ...business(place, '买得多可以在服务台打包寄走，省内次日送到。'),
    subMchId: storeIn(place, true),
  })),
  traffic: world.traffic,
  travel: detailsOf(world.travel, (place) => ({
    phone: numbersOf(place),
    startTime: '08:30',
    endTime: '18:00',
    subMchId: storeIn(place, false),
  })),
  shithouse: detailsOf(world.toilet, (place) => ({ introduction: storyOf(place) })),
  park: detailsOf(world.park, ({ intro }) => ({
    rates: paragraphs('小型车每小时5元，全天30元封顶；大巴车每次40元。', '十五分钟内免费。', intro),
  })),
  exit: detailsOf(world.exit, (place) => ({ introduction: storyOf(place) })),
  revolution: detailsOf(world.revolution, (place) => ({
    phone: numbersOf(place),
    introduction: storyOf(place) + paragraphs('免费参观，周一闭馆；十人以上可以预约讲解。'),
  })),
}
