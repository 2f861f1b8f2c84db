using System.Collections;

namespace Keepfall.Game;

/// <summary>A health bar that needs no bar manager. It sits in a unit's template and keeps its picture over that place while the unit lives.</summary>
public abstract class StandaloneHpBar : Component
{
    /// <summary>Canvas units.</summary>
    const float Width = 94;

    /// <summary>How far the trail moves in a frame, as a share of the bar.</summary>
    const float MaxDiff = .002f;

    /// <summary>Seconds into the fight before the bar appears.</summary>
    const float ShowFrom = 3;

    /// <summary>Has the images "HpSlider" (health, which clips its ticks), "fill" (trail) and "fill2" (sealed), and the label "Text" (level).</summary>
    public Template tempGo = null!;

    /// <summary>For the player's hero, for allies and for opponents.</summary>
    public Sprite[] hpSprites = [];

    Routine? hpRoutine;

    /// <summary>The picture on the fight canvas.</summary>
    [RunTime] public SceneObject? go { get; private set; }

    protected NFHarmableUnit Unit { get; private set; } = null!;

    protected virtual bool MayAppear => NFFightSync.current?.startCountdown >= ShowFrom;

    /// <summary>The health points that the sealed part covers, given those that are sealed.</summary>
    protected abstract float Covered(float seal);

    protected override void OnWake()
    {
        Unit = Object.FindAbove<NFHarmableUnit>()!;
        Unit.OnMyStart += MyStart;
        Unit.OnMyDestroy += MyDestroy;
        if (Unit.Active) MyStart(Unit);
    }

    protected override void OnDisable() => go.Live()?.Active = false;

    protected override void OnDestroy() => MyDestroy(null);

    // Runs on the fight, so that it survives while the unit is inactive.
    void MyStart(NFUnit unit) => hpRoutine ??= NFFight.current?.StartRoutine(HpTask());

    void MyDestroy(NFDestroyEvent? e)
    {
        hpRoutine?.Stop();
        hpRoutine = null;
        go.Live()?.Destroy();
        go = null;
    }

    IEnumerator HpTask()
    {
        while (!MayAppear) yield return null;
        var canvas = NFCamera.current!.canvas!;
        var bar = go = tempGo.Create(canvas.Object);
        var parts = bar.FindAllBelow<UiRect>(inactiveToo: true);
        var (health, trail, seal) = (Part("HpSlider"), Part("fill"), Part("fill2"));
        health.Get<Image>()!.Sprite = hpSprites[NFBaseSliderUI.SideOf(Unit)];
        Part("Text").Get<Label>()!.Text = $"{Unit.unitLevel}";
        var shown = 1f;
        while (true)
        {
            var rate = Unit.hp / Unit.maxHp;
            shown = Math.Clamp(shown + Math.Clamp(rate - shown, -MaxDiff, MaxDiff), 0, 1);
            bar.Active = Unit.showHP && Running;
            bar.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, canvas);
            Stretch(health, rate);
            Stretch(trail, shown);
            Stretch(seal, Unit.SealedHp is > 0 and var locked ? Math.Min(Covered(locked) / Unit.maxHp, 1) : 0);
            yield return WaitEndOfFrame.Instance;
        }

        UiRect Part(string name) => parts.Find(part => part.Name == name)!;
    }

    static void Stretch(UiRect part, float share)
    {
        part.Object.Active = share > 0;
        part.SizeDelta = part.SizeDelta with { X = share * Width };
    }
}
