import { changing } from '../../utils/endpoint'
import type { GuideSection } from '../guides/api'

/** What the editors of guides and of short videos both send. */
export interface PostForm {
  /** On an update only. */
  id?: string
  name: string
  detailProfile: string
  indexImg: string
  publisherId?: string
  createUser?: string
  publishName?: string
  publishImg?: string
  publishPhone?: string
  locationName?: string
  latitude?: number | string
  longitude?: number | string
  topicLabel: string[]
  areaCodeList: string[]
}

export interface GuideForm extends PostForm {
  sysRes: 1
  dataSource: 2
  publishSource: 2
  sysCreate: false
  img: string[]
  /** `point` is the JSON of the picture's marker, "{}" for none. */
  imgTab: { url: string; point: string }[]
  sections: GuideSection[]
}

export interface VideoForm extends PostForm {
  sync: 1
  videoUrl: string
}

const published = <Form extends PostForm>(folder: string) => ({
  create: changing<Form>('SCENIC_API', `${folder}/create`),
  update: changing<Form>('SCENIC_API', `${folder}/update`),
})

export const publishGuide = published<GuideForm>('/strategy')
export const publishVideo = published<VideoForm>('/shortVideo')
