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

/** Maximum number of sounds at once. One more stops the oldest; loops are stopped last. */
private const val MAX_STREAMS = 10

/** Longer than any sound that is not a loop. */
private const val LONGEST_MS = 1500L

private class Sound(val sample: Int, var volume: Float, val loops: Boolean) {
  var stream = 0

  /** True while a loop should play, even if it is paused, such as by a call. */
  var wanted = false
}

/**
 * Plays short sound effects with Android's SoundPool. It opens no media session, so that headset buttons
 * still control the player's music or podcast, which only gets quieter. Plays nothing while the phone is
 * in silent mode, during a call, or while the app is in the background.
 *
 * All work runs on one background thread. Access the fields below only there.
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
        // Also sent when another app's notification sound ends, which stopped nothing here. Restarting
        // would cut off the sounds that are playing.
        AudioManager.AUDIOFOCUS_GAIN -> if (!hasFocus) {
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

  /** Plays the sound from its start, even if it is still playing. */
  fun restart(id: Int) = work {
    sounds[id]?.let { begin(it) }
  }

  /** Starts a loop, unless it is already playing. */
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

  /** Stops all sounds, and restarts the wanted loops if the app may play now. */
  private fun followPhone() {
    silence()
    if (mayPlay()) sounds.values.filter { it.wanted }.forEach { play(it) } else dropFocus()
  }

  private fun silence() {
    sounds.values.forEach { pool.stop(it.stream) }
  }

  /** Requests audio focus, which makes other apps quieter. Android denies it during a call. */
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

  /** Releases the audio focus once the last sound must have ended. */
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
