export const DELETE_QUESTION = { title: '确认删除', content: '您确定要删除此条信息吗?' }
