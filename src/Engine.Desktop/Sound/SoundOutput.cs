using Microsoft.Xna.Framework.Audio;

namespace Keepfall.Engine.Desktop;

/// <summary>Plays voices on the sound device. When there is none, the game goes on in silence.</summary>
sealed class SoundOutput : ISoundOutput
{
    /// <summary>Largest random change of pitch, up or down, in octaves.</summary>
    const float Variation = .05f;

    readonly List<DynamicSoundEffectInstance> idle = [];
    readonly Dictionary<DynamicSoundEffectInstance, (int SampleRate, int Channels)> formats = [];

    public void Start(Voice voice)
    {
        try
        {
            var player = Take(voice.Clip);
            voice.Handle = player;
            player.Volume = voice.Gain;
            player.Pitch = voice.Varied ? Random.Shared.NextSingle() * 2 * Variation - Variation : 0;
            var next = 0;
            SubmitNext();
            if (voice.Loop || next < voice.Clip.Blocks)
            {
                // Keep two buffers queued, so that there is no gap between them.
                SubmitNext();
                player.BufferNeeded += GoOn;
            }
            player.Play();

            void GoOn(object? sender, EventArgs e)
            {
                if (voice.Playing && voice.Handle == player && (voice.Loop || next < voice.Clip.Blocks)) SubmitNext();
                else player.BufferNeeded -= GoOn;
            }

            void SubmitNext()
            {
                var samples = voice.Clip.Block(next++ % voice.Clip.Blocks);
                player.SubmitBuffer(samples.Array!, samples.Offset, samples.Count);
            }
        }
        catch (InstancePlayLimitException)
        {
            // The device can't mix more voices, and nobody would hear another.
        }
        catch (Exception e)
        {
            SoundPlayer.Output = null;
            Log.Warning($"There is no sound: {e.Message}");
        }
    }

    public void Change(Voice voice)
    {
        if (voice.Handle is not DynamicSoundEffectInstance player) return;
        player.Volume = voice.Gain;
        if (voice.Paused) player.Pause();
        else if (player.State == SoundState.Paused) player.Resume();
    }

    public void Stop(Voice voice)
    {
        if (voice.Handle is not DynamicSoundEffectInstance player) return;
        voice.Handle = null;
        // The device lags behind the clock, so let a sound that reached its end play out.
        if (voice.Loop || voice.Time < voice.Clip.Duration) player.Stop();
        idle.Add(player);
    }

    DynamicSoundEffectInstance Take(SoundClip clip)
    {
        var format = (clip.SampleRate, clip.Channels);
        var found = idle.FindIndex(player => player.PendingBufferCount == 0 && formats[player] == format);
        if (found < 0)
        {
            var made = new DynamicSoundEffectInstance(clip.SampleRate, (AudioChannels)clip.Channels);
            formats.Add(made, format);
            return made;
        }
        var taken = idle[found];
        idle.RemoveAt(found);
        taken.Stop();
        return taken;
    }
}
