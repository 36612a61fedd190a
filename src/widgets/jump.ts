import type { Jump } from '@/subjects/targets/api'
import { $routeDrop } from '@/utils/routeDrop'

/** Opens what a widget points at; nothing where its type is not set. */
export const openJump = (jump: Jump) => $routeDrop(jump.type, { id: jump.sourceId })
