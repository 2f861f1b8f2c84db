/*
 * Runs two routines from Begin: AddTime counts the boiler's age, and Display waits, takes over the
 * hero's bars, fills them and then keeps them up to date. The bars pull their values through
 * delegates that read currentHPRate and currentTimeRate, so Display only has to write these
 * fields. Changes to the hero and his bars go through While, which pairs them with their undoing.
 * Without a living hero and a bar manager below him, nothing starts.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves the hero's bars above the boiler he sits in, where they show the boiler's durability and its remaining time.</summary>
[Needs("interval", NFActionMount_50036ControlBase.DamageTaken)]
public sealed class NFActionMount_50036Show : UnitScript<NFServant>
{
    const string TimeBar = "时间", CoolingBar = "冷却", LifetimeTree = "持续时间销毁";
    const int TimeLayer = 20, CoolingLayer = 30, ReplaceLayer = 50;

    /// <summary>Seconds in which the two bars fill up when they appear.</summary>
    const float HealthFillTime = .7f, TimeFillDelay = .2f, TimeFillTime = .55f;

    static readonly Color Pink = new(1, 0x78 / 255f, 0xF2 / 255f);

    /// <summary>Seconds from the start until the bars appear.</summary>
    public float waitTimeShowHP = 2;

    /// <summary>World units from the boiler to the bars.</summary>
    public Vector3 offset;

    float nowTime, currentHPRate, currentTimeRate;

    protected override void Begin()
    {
        if (unit.createrRole?.unit.Live() is not NFHarmableUnit hero || hero.Object.FindBelow<NFProgressBarManager>() is not { } bars) return;
        While(hero, () => hero.showHP = false, () => hero.showHP = true);
        While(hero, () => bars.OnGetStartPosFunc += FollowStartPos, () =>
        {
            bars.OnGetStartPosFunc -= FollowStartPos;
            // A tree of the boiler may have added it.
            if (!bars.Destroyed) bars.Remove(CoolingLayer, CoolingBar);
        });
        // The age counts from here, not from the moment the bars appear, so the time bar first
        // fills up and then drops to what the wait has left.
        nowTime = 0;
        Run(AddTime());
        RunFrames(Display(hero, bars));
    }

    Vector2 FollowStartPos() => TrasformTool.WorldPostionToCanvas(Transform.Position + offset, NFCamera.current?.canvas).XY();

    IEnumerator AddTime()
    {
        while (true)
        {
            yield return null;
            nowTime += QelFixedUpdateManager.deltaTime;
        }
    }

    IEnumerator Display(NFHarmableUnit hero, NFProgressBarManager bars)
    {
        yield return new WaitSeconds(waitTimeShowHP);
        // The hero can be destroyed during the wait; his bars are then not taken over.
        if (hero.GetInfo() is not { destroyed: false }) yield break;
        var interval = Need<float>("interval");
        // The replacements go in before the hero's bars are shown again.
        While(hero, () => TakeOver(hero, bars), () => GiveBack(bars));
        hero.showHP = true;
        for (var time = 0f; time < TimeFillDelay + TimeFillTime; time += Time.Delta)
        {
            // At .35 s the health bar is at Ease.QuadOut of .5, which is .75, while the time bar,
            // .2 s late, is at .15 / .55 = .27 before easing. Min is needed because the loop lasts
            // .75 s, longer than this fill.
            currentHPRate = Ease.QuadOut.At(MathF.Min(1, time / HealthFillTime));
            currentTimeRate = Ease.QuadOut.At(MathF.Max(0, time - TimeFillDelay) / TimeFillTime);
            yield return null;
        }
        var maxHP = unit.actionTrees.Find(static tree => tree.name == LifetimeTree) is { } lifetime ? Need<float>(lifetime, "maxHP") : unit.maxHp;
        while (true)
        {
            // Damage of 30 against 120 leaves .75; damage beyond maxHP is held at 0.
            currentHPRate = Math.Clamp(1 - Need<float>(NFActionMount_50036ControlBase.DamageTaken) / maxHP, 0, 1);
            currentTimeRate = Math.Clamp(1 - nowTime / interval, 0, 1);
            yield return null;
        }
    }

    void TakeOver(NFHarmableUnit hero, NFProgressBarManager bars)
    {
        bars.Add(TimeLayer, ProgressBarType.英雄自定义颜色条, TimeBar, static () => 1, () => currentTimeRate, Visible)?.SetData(Pink);
        bars.GetDefaultBar()?.AddReplace(ReplaceLayer, static () => 1, () => currentHPRate);

        bool Visible() => hero.showHP && NFFight.current is { fightEnd: false };
    }

    static void GiveBack(NFProgressBarManager bars)
    {
        if (bars.Destroyed) return;
        bars.Remove(TimeLayer, TimeBar);
        bars.GetDefaultBar()?.RemoveReplace(ReplaceLayer);
    }
}
