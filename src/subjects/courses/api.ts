import { reading } from '../../utils/endpoint'
import type { CourseRecord } from '../content/records.api'

export interface CourseDetail extends CourseRecord {
  courseAddtime?: string
  /** Rich text. */
  courseContent?: string
}

export interface Lesson {
  lessonTitle: string
  lessonVideoUrl?: string
}

export const courseDetail = reading<{ id: string }, CourseDetail>(
  'SCENIC_API',
  '/app-course/details',
)

export const lessonList = reading<{ id: string }, Lesson[]>(
  'SCENIC_API',
  '/app-course/queryForLessonList',
)
