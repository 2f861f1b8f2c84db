/*
 * Plays a single animation that falls back to the looping idle, and shows the spoken line for
 * three seconds.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The hamster behind the counter.</summary>
public sealed class Merchant : Component
{
    const float SpeaksFor = 3;

    public Skeleton skeleton = null!;
    public SceneObject speech = null!;
    public Label line = null!;

    Routine? speaking;

    public void Say(string text, string animation)
    {
        skeleton.Play(0, animation);
        skeleton.Queue(0, "Standby", loop: true);
        line.Text = text;
        // Otherwise the timer of the previous line would hide the new one too early.
        StopRoutine(speaking);
        speaking = StartRoutine(Speak());
    }

    IEnumerator Speak()
    {
        speech.Active = true;
        yield return new WaitSeconds(SpeaksFor);
        speech.Active = false;
    }
}
