using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Counts down the seconds until something happens in a boss fight, then destroys itself.</summary>
public sealed class BossCountDownUI : Component
{
    /// <summary>The number of seconds with a sound, from the start of the countdown.</summary>
    const int Heard = 3;

    const float Largest = 1.4f, ShrinkTime = .3f;

    public Label title = null!, countDown = null!;

    public void MyStart(string title, int maxCount)
    {
        this.title.Text = title;
        StartRoutine(CountDown(maxCount));
    }

    IEnumerator CountDown(int count)
    {
        var second = new WaitSeconds(1);
        for (var sound = Heard; count > 0; count--, sound--)
        {
            countDown.Text = count.ToString();
            countDown.Transform.LocalScale = new(Largest);
            countDown.Transform.Tween(Prop.Scale, Vector3.One, ShrinkTime).With(Ease.BackOut);
            if (sound > 0) ZSoundTool.PlayCountDownSound(sound);
            yield return second;
        }
        Object.Destroy();
    }
}
