/*
 * Shows a hero's health on a slider that is copied onto the fight's canvas. The hero's start
 * launches a routine that waits for the countdown and then makes the copy; from then on each frame
 * places it, sets its values and moves the trail. The hero's end, or this component's, removes the
 * copy.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A plain health bar over a hero that needs no bar manager. Its child "Fill2" trails behind the fill and shows recent damage.</summary>
public sealed class NFHpSlider : QelComponent
{
    /// <summary>Seconds of the fight before the bar appears.</summary>
    const float ShowFrom = 3;

    /// <summary>Bar widths a second.</summary>
    const float TrailSpeed = .5f;

    public Slider template = null!;

    /// <summary>The fill for the player's hero, for allies and for opponents.</summary>
    public Sprite[] sprites = [];

    NFRole role = null!;
    /// <summary>
    /// Set in the same step as the slider, so a live slider implies that it is there.
    /// </summary>
    UiRect fill2 = null!;
    bool started;

    [RunTime] public Slider? slider { get; private set; }

    protected override void OnWake()
    {
        role = Object.FindAbove<NFRole>()!;
        role.OnMyStart += MyStart;
        role.OnMyDestroy += MyDestroy;
    }

    protected override void OnFrame()
    {
        if (!slider.IsLive()) return;
        Follow();
        // The step is capped by the gap itself, so the trail never overshoots: after a fall from 1
        // to 0.6 it catches up in 0.8 seconds.
        var gap = slider.Bar!.AnchorMax.X - fill2.AnchorMax.X;
        fill2.AnchorMax += new Vector2(Math.Clamp(gap, -TrailSpeed * Time.Delta, TrailSpeed * Time.Delta), 0);
    }

    /// <summary>
    /// The copy hangs on the canvas, not below this object, so it has to be switched along by hand.
    /// </summary>
    protected override void OnEnable() => slider.Live()?.Object.SetActiveWithCheck(true);

    protected override void OnDisable() => slider.Live()?.Object.SetActiveWithCheck(false);

    protected override void OnDestroy() => MyDestroy(null);

    void MyStart(NFUnit unit)
    {
        if (!started) StartRoutine(MyStartTask());
        started = true;
    }

    /// <summary>
    /// Stopping the routine matters when the countdown is still awaited; otherwise a bar would
    /// appear for a hero that has ended.
    /// </summary>
    void MyDestroy(NFDestroyEvent? e)
    {
        started = false;
        StopRoutines();
        slider.Live()?.Object.Destroy();
        slider = null;
    }

    /// <summary>
    /// Without a fight the countdown is null and the comparison false, so the wait goes on.
    /// </summary>
    IEnumerator MyStartTask()
    {
        while (!(NFFightSync.current?.startCountdown >= ShowFrom)) yield return null;
        slider = template.Object.Copy(NFCamera.current!.canvas!.Object).Get<Slider>()!;
        slider.Object.Active = true;
        fill2 = slider.Object.FindAllBelow<UiRect>().Find(static part => part.Name == "Fill2")!;
        Follow();
        var own = NFController.current?.role;
        var allied = own?.team == role.team;
        slider.Bar!.Get<Image>()!.Sprite = sprites[own == role ? 0 : allied ? 1 : 2];
        var trail = fill2.Get<Image>()!;
        trail.Color = trail.Color.WithAlpha(allied ? 1 : .5f);
    }

    void Follow()
    {
        slider!.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, NFCamera.current?.canvas);
        slider.Max = role.maxHp;
        slider.Value = role.hp;
    }
}
