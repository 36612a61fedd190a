/*
 * Answers the detail and the lesson list of a course, both found by id in the fixed course data.
 */
import { courseDetail, lessonList } from '../../src/subjects/courses/api'
import { answer } from '../service'
import { courses, lessonsOf } from '../world/courses'

const courseWith = (id: string) => courses.find((course) => course.id === id)

export default [
  answer(courseDetail, ({ id }) => {
    // An unknown id gives undefined, which && passes on as the answer instead of failing on a
    // missing course.
    const course = courseWith(id)
    return (
      course && {
        ...course,
        courseAddtime: course.createTime,
        courseContent: `<p>${course.intro}</p><p>本课由${course.courseAuthor}主讲，共${lessonsOf(course).length}节。不需要任何基础，可以随时停下来，也可以和孩子一起看。</p>`,
      }
    )
  }),
  answer(lessonList, ({ id }) => {
    const course = courseWith(id)
    return course && lessonsOf(course)
  }),
]
