using System.Collections;

namespace Keepfall.Game;

/// <summary>The eyelids that cover the game while it loads, and open on a line of the story.</summary>
public sealed class NoviceUI : Component
{
    const float LetterTime = .05f, OpeningTime = .5f, BlinkTime = .18f;

    /// <summary>Canvas units by which each lid is moved from its edge of the screen towards the middle: open, and ajar or shut on the lowest screen.</summary>
    const float Open = -470, LowAjar = 0, LowShut = 84;

    /// <summary>The lids meet in the middle of screens of this height.</summary>
    const float LowScreen = 750;

    public UiRect topLid = null!, bottomLid = null!;
    public SceneObject snore = null!, clickHint = null!;
    public Label content = null!;
    public Button btn = null!;

    float Ajar => LowAjar + Extra;

    float Shut => LowShut + Extra;

    float Extra => (Object.Rect.Size.Y - LowScreen) / 2;

    /// <summary>Shuts eyes that are still open.</summary>
    public Routine FallShut() => StartRoutine(Fall());

    /// <summary>Makes the eyes blink at a line, and types it. A click completes it.</summary>
    public Routine Show(string msg) => StartRoutine(MainTask(msg));

    /// <summary>Opens the eyes, or takes them away at once.</summary>
    public Routine? Close(bool useAnimation)
    {
        if (useAnimation) return StartRoutine(Leave());
        Object.Destroy();
        return null;
    }

    protected override void OnWake()
    {
        content.Object.Active = clickHint.Active = false;
        Move(Shut, 0);
        btn.Clicked += () => content.ShownCharacters = -1;
    }

    IEnumerator MainTask(string msg)
    {
        snore.Active = false;
        content.Text = msg;
        content.Object.Active = true;
        Blink();
        for (var typed = 0; typed < msg.Length && (typed == 0 || content.ShownCharacters >= 0); typed++)
        {
            content.ShownCharacters = typed;
            yield return new WaitSeconds(LetterTime);
        }
        content.ShownCharacters = -1;
        clickHint.Active = true;
    }

    IEnumerator Fall()
    {
        Move(Open, 0);
        Move(Shut, OpeningTime);
        yield return new WaitSeconds(OpeningTime);
    }

    void Blink()
    {
        foreach (var (lid, side) in (ReadOnlySpan<(UiRect, int)>)[(topLid, -1), (bottomLid, 1)])
        {
            lid.StopTweens();
            Tween.InOrder(To(Ajar), Tween.Wait(.3f), To(Shut), To(Ajar), To(Shut), To(Ajar));

            Tween To(float place) => lid.Tween(Prop.AnchoredY, side * place, BlinkTime).With(Ease.SineInOut);
        }
    }

    IEnumerator Leave()
    {
        content.Object.Active = clickHint.Active = snore.Active = btn.Object.Active = false;
        Move(Open, OpeningTime);
        yield return new WaitSeconds(OpeningTime);
        Object.Destroy();
    }

    void Move(float place, float seconds)
    {
        foreach (var (lid, side) in (ReadOnlySpan<(UiRect, int)>)[(topLid, -1), (bottomLid, 1)])
        {
            lid.StopTweens();
            if (seconds > 0) lid.Tween(Prop.AnchoredY, side * place, seconds).With(Ease.SineIn);
            else Prop.AnchoredY.Set(lid, side * place);
        }
    }
}
