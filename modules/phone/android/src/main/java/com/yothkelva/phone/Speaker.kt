package com.yothkelva.phone

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.media.AudioAttributes
import android.media.AudioManager
import android.media.SoundPool
import android.net.Uri
import android.os.Handler
import android.os.HandlerThread

/** So many sound at once at most. One more silences the oldest, and a loop last of all. */
private const val MAX_STREAMS = 10

/** Longer than any sound that does not repeat. */
private const val LONGEST_MS = 1500L

private class Sound(val sample: Int, var volume: Float, val loops: Boolean) {
  var stream = 0

  /** A loop that the game wants to be heard, also while something keeps it silent. */
  var wanted = false
}

/**
 * Android's player for short effects. It opens no media session, so that the headset's keys stay with
 * the player's music or podcast, which is only lowered meanwhile. Nothing sounds while the phone is set to
 * silent, during a call, or while the app is not on the screen.
 *
 * All work is done on a thread of its own, and everything below is touched there alone.
 */
internal class Speaker(private val context: Context) {
  private val thread = HandlerThread("Speaker").apply { start() }
  private val handler = Handler(thread.looper)
  private val audio = context.getSystemService(Context.AUDIO_SERVICE) as AudioManager
  private val sounds = mutableMapOf<Int, Sound>()
  private var onScreen = true
  private var hasFocus = false

  private val pool = SoundPool.Builder()
    .setMaxStreams(MAX_STREAMS)
    .setAudioAttributes(
      AudioAttributes.Builder()
        .setUsage(AudioAttributes.USAGE_GAME)
        .setContentType(AudioAttributes.CONTENT_TYPE_SONIFICATION)
        .build()
    )
    .build()

  private val ringerListener = object : BroadcastReceiver() {
    override fun onReceive(context: Context, intent: Intent) = followPhone()
  }

  private val focusListener = AudioManager.OnAudioFocusChangeListener { change ->
    handler.post {
      when (change) {
        AudioManager.AUDIOFOCUS_GAIN -> {
          hasFocus = true
          followPhone()
        }
        AudioManager.AUDIOFOCUS_LOSS, AudioManager.AUDIOFOCUS_LOSS_TRANSIENT -> {
          hasFocus = false
          silence()
        }
      }
    }
  }

  private val leaveOthersAlone = Runnable {
    if (sounds.values.none { it.wanted }) dropFocus()
  }

  init {
    val ringerChanges = IntentFilter(AudioManager.RINGER_MODE_CHANGED_ACTION)
    context.registerReceiver(ringerListener, ringerChanges, null, handler)
  }

  fun load(id: Int, file: String, volume: Float, loops: Boolean) = work {
    Uri.parse(file).path?.let { sounds[id] = Sound(pool.load(it, 1), volume, loops) }
  }

  /** From its beginning, also when it is still playing. */
  fun restart(id: Int) = work {
    sounds[id]?.let { begin(it) }
  }

  /** A loop that plays already plays on. */
  fun resume(id: Int) = work {
    sounds[id]?.let { if (!it.wanted) begin(it) }
  }

  fun stop(id: Int) = work {
    sounds[id]?.let {
      it.wanted = false
      pool.stop(it.stream)
      leaveOthersAloneSoon()
    }
  }

  fun setVolume(id: Int, volume: Float) = work {
    sounds[id]?.let {
      it.volume = volume
      pool.setVolume(it.stream, volume, volume)
    }
  }

  fun setOnScreen(value: Boolean) = work {
    onScreen = value
    followPhone()
  }

  fun close() {
    work {
      context.unregisterReceiver(ringerListener)
      dropFocus()
      pool.release()
    }
    thread.quitSafely()
  }

  private fun work(task: () -> Unit) {
    handler.post(task)
  }

  private fun begin(sound: Sound) {
    pool.stop(sound.stream)
    sound.wanted = sound.loops
    play(sound)
  }

  private fun play(sound: Sound) {
    if (!mayPlay() || !takeFocus()) return
    val priority = if (sound.loops) 1 else 0
    val repeats = if (sound.loops) -1 else 0
    sound.stream = pool.play(sound.sample, sound.volume, sound.volume, priority, repeats, 1f)
    leaveOthersAloneSoon()
  }

  private fun mayPlay() = onScreen && audio.ringerMode == AudioManager.RINGER_MODE_NORMAL

  /** Silences everything when the phone asks for it. Wanted loops begin again when it no longer does. */
  private fun followPhone() {
    silence()
    if (mayPlay()) sounds.values.filter { it.wanted }.forEach { play(it) } else dropFocus()
  }

  private fun silence() {
    sounds.values.forEach { pool.stop(it.stream) }
  }

  /** Lowers what other apps play. The phone refuses during a call. */
  @Suppress("DEPRECATION")
  private fun takeFocus(): Boolean {
    if (!hasFocus) {
      val answer = audio.requestAudioFocus(
        focusListener,
        AudioManager.STREAM_MUSIC,
        AudioManager.AUDIOFOCUS_GAIN_TRANSIENT_MAY_DUCK
      )
      hasFocus = answer == AudioManager.AUDIOFOCUS_REQUEST_GRANTED
    }
    return hasFocus
  }

  /** When the last of our own sounds has surely ended. */
  private fun leaveOthersAloneSoon() {
    handler.removeCallbacks(leaveOthersAlone)
    handler.postDelayed(leaveOthersAlone, LONGEST_MS)
  }

  @Suppress("DEPRECATION")
  private fun dropFocus() {
    audio.abandonAudioFocus(focusListener)
    hasFocus = false
  }
}
