/*
 * Mounts the empty page that the bench compares the app with.
 */
import { createApp } from 'vue'
import EmptyPage from './EmptyPage.vue'

createApp(EmptyPage).mount('#app')
