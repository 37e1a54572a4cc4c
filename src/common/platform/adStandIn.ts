/** Plays a short film in place of an advertisement. It can be closed at any time. Answers whether it was watched to its end. */
import './adStandIn.scss'

const seconds = 3

export function playAd(): Promise<boolean> {
  return new Promise((resolve) => {
    const film = document.createElement('div')
    film.className = 'ad'
    film.setAttribute('role', 'dialog')
    film.setAttribute('aria-label', '激励视频')
    film.innerHTML = `<div class="ad-sun"></div><div class="ad-hill"></div><div class="ad-hill near"></div>
      <p>每一天，都值得慢慢看</p><small>演示广告，在手机上由广告平台播放</small><span class="ad-left"></span><button type="button" class="ad-close" aria-label="关闭视频">×</button><i></i>`
    const label = film.querySelector('.ad-left') as HTMLElement

    let left = seconds
    const tell = () => label.textContent = left ? `${left} 秒后可领奖励` : '已看完'
    const timer = setInterval(() => {
      left -= 1
      tell()
      if (!left) clearInterval(timer)
    }, 1000)
    tell()

    function end() {
      clearInterval(timer)
      window.removeEventListener('popstate', endLater)
      film.remove()
      resolve(left === 0)
    }
    // The browser's Back also leaves the page under the film, which then hears that it has ended.
    const endLater = () => void setTimeout(end, 200)
    window.addEventListener('popstate', endLater)
    ;(film.querySelector('.ad-close') as HTMLElement).onclick = end
    document.body.append(film)
  })
}
