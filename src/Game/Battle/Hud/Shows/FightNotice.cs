using System.Collections;

namespace Keepfall.Game;

/// <summary>Announces something that is about to enter the fight, and counts down to it.</summary>
public sealed class FightNotice : Component
{
    Routine? _pigShowTask;

    /// <summary>Everything below, and its parts that fade by themselves.</summary>
    public CanvasGroup group = null!, plate = null!, number = null!;
    public Label text = null!, count = null!;
    public SceneObject timer = null!;

    /// <param name="seconds">The length of the count-down, which begins when the text has gone.</param>
    public void Announce(string content, float seconds)
    {
        Hide();
        text.Text = content;
        plate.ShowFor(3, .5f);
        _pigShowTask = StartRoutine(CountDownTask(seconds));
    }

    public void Hide()
    {
        StopRoutine(_pigShowTask);
        plate.Object.Active = timer.Active = false;
    }

    /// <summary>Keeps out of sight for some seconds, while the count-down goes on.</summary>
    public void MakeWay(float seconds)
    {
        group.StopTweens();
        group.Alpha = 0;
        group.Tween(Prop.GroupAlpha, 1, .2f).After(seconds);
    }

    IEnumerator CountDownTask(float left)
    {
        yield return new WaitSeconds(3.5f);
        timer.Active = true;
        for (var shown = -1; shown != 0; left -= Time.Delta)
        {
            var whole = (int)MathF.Ceiling(Math.Max(0, left));
            if (whole != shown)
            {
                shown = whole;
                count.Text = HudNumbers.Whole(whole);
                number.ShowFor(.8f, .2f);
            }
            yield return null;
        }
        yield return new WaitSeconds(.5f);
        ZSoundTool.PlaySound("Battle_pigshow");
        timer.Active = false;
    }
}
