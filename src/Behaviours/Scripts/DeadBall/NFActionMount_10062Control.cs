using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A hero's rage bar in the ball game: hits drain it, an empty one stuns, and it refills while the hero is left alone.</summary>
[Needs("回血量", "回血频率")]
public sealed class NFActionMount_10062Control : UnitScript<NFBuff>
{
    const string BarName = "怒气";
    const int BarLayer = 50;

    /// <summary>The bar's share of the hero's maximum health.</summary>
    const float BarShare = .3f;

    /// <summary>Seconds for which the hero is held at the start.</summary>
    const float StartHold = 3;

    /// <summary>Seconds after a hit in which the bar doesn't refill.</summary>
    const float initHarmTime = 2;

    /// <summary>Seconds of a stun within <see cref="initBuffTime"/> of the last one. Any other takes half as long.</summary>
    const float initXuanyunTime = 6, initBuffTime = 10;

    NFRole role = null!;
    Held<FightEffect> xuanyunEff;
    Action? endStun;
    bool canXuanyun;
    float allSliderValue, currentharmTime, currentBuffTime;

    [RunTime] public float currentSliderValue { get; private set; }

    /// <summary>Seconds of stun left.</summary>
    [RunTime] public float currentXuanyunTime { get; private set; }

    public static NFActionMount_10062Control? Of(NFUnit hero) => hero.Object.FindBelow<NFActionMount_10062Control>();

    /// <summary>Fills the bar and allows stuns again. A running stun goes on.</summary>
    public void Init()
    {
        canXuanyun = true;
        allSliderValue = role.maxHp * BarShare;
        currentSliderValue = allSliderValue;
    }

    protected override void Begin()
    {
        role = unit.creater?.unit as NFRole ?? throw new QelException($"{unit.templateId} wasn't made by a hero.");
        currentharmTime = 0;
        currentBuffTime = 0;
        currentXuanyunTime = 0;
        Init();
        After(StartHold, Override(role, ISSELFHOLD, true));
        // Applied hits are the same on both clients; the contacts that each sees are not.
        While(role, () => role.OnHPChanged2 += RoleHarm, () => role.OnHPChanged2 -= RoleHarm);
        if (role.Object.FindBelow<NFProgressBarManager>() is { } bars) While(role, () => AddBar(bars), () => bars.Live()?.Remove(BarLayer, BarName));
        Run(MainTask());
    }

    void AddBar(NFProgressBarManager bars) => bars.Add(
        BarLayer, ProgressBarType.爆炸球怒气条, BarName, () => allSliderValue, () => currentSliderValue, static () => NFFight.current is { fightEnd: false },
        size: new(100, 12));

    void RoleHarm(NFHarmableUnit hero, NFHarmEvent hit, float total)
    {
        if (hit.value == 0 || hit.value < 0 && currentharmTime > 0) return;
        if (currentXuanyunTime > 0)
        {
            // The first hit on a stunned hero extends the stun, and protects him from the next.
            if (!canXuanyun) return;
            canXuanyun = false;
            currentBuffTime = initBuffTime;
            currentXuanyunTime += initXuanyunTime / 2;
            return;
        }
        currentSliderValue = MathF.Max(0, currentSliderValue - hit.value);
        currentharmTime = initHarmTime;
        if (currentSliderValue <= 0 && canXuanyun) Stun();
    }

    void Stun()
    {
        endStun = Override(role, VERTIGO, true);
        xuanyunEff = ShowEffect(EffectNamed("xuanyun"), role.heart!.Position + new Vector3(0, 2.3f, 0), role.Transform);
        currentXuanyunTime = currentBuffTime > 0 ? initXuanyunTime : initXuanyunTime / 2;
        currentBuffTime = initBuffTime;
    }

    IEnumerator MainTask()
    {
        var (addValue, addRate) = (Need<float>("回血量"), Need<float>("回血频率"));
        var healTimer = 0f;
        while (true)
        {
            var step = QelFixedUpdateManager.deltaTime;
            if (currentSliderValue < allSliderValue && currentharmTime <= 0 && currentXuanyunTime <= 0 && (healTimer += step) > addRate)
            {
                healTimer -= addRate;
                role.Harm(NFHarmEvent.Create(role.quality, role.lv, null, -addValue, unit, role));
            }
            if (currentharmTime > 0) currentharmTime -= step;
            if (currentXuanyunTime > 0 && (currentXuanyunTime -= step) <= 0)
            {
                endStun?.Invoke();
                xuanyunEff.Value.Live()?.MyStop();
            }
            if (currentBuffTime > 0 && (currentBuffTime -= step) <= 0) canXuanyun = true;
            yield return null;
        }
    }
}
