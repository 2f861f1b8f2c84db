namespace Keepfall.Game;

/// <summary>The war horn: at "加速" all listed weapons fire at once, and what they make within a second hits harder.</summary>
public sealed class NFActionMount_02610Control : UnitScript<NFServant>
{
    const string Haste = "加速发射";

    /// <summary>Seconds taken off a weapon's wait: longer than any wait, so that it fires at once.</summary>
    const float AtOnce = 1000;

    const float BoostTime = 1;

    readonly List<Action> resets = [];
    QelRoutine? mainTask;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "加速" || !Life.Alive) return;
        Reset();
        var rate = Need<float>(tree, "攻击加成比率");
        foreach (var record in Need<List<NFUnitInfo>>(tree, "所有组件集合") ?? [])
            if (record is { destroyed: false, unit: { } weapon }) Boost(weapon, record, rate);
        // On the fight's clock: a jammed horn's own stands still.
        mainTask = Life.After(NFFight.current!, BoostTime, Reset);
    }

    protected override void End() => resets.Clear();

    void Boost(NFUnit weapon, NFUnitInfo record, float rate)
    {
        var effect = EffectNamed("atkBuff");
        var mark = Links.Mark(weapon, effect);
        resets.Add(While(weapon, () =>
        {
            if (weapon.HasCollecter(Haste)) weapon.SetP(Haste, AtOnce);
            record.OnCreatorCreateUnit += Created;
        }, () =>
        {
            if (weapon.Active && weapon.HasCollecter(Haste)) weapon.SetP(Haste, 0f);
            record.OnCreatorCreateUnit -= Created;
            mark.Value.Live()?.MyStop();
        }));

        void Created(NFCreateUnitEvent made)
        {
            // The effect marks the stronger shots; without one there is no bonus.
            if (effect.IsNullOrEmpty() || made.createUnit?.unit is not { } shot) return;
            shot.AddPRateAdd(NFUnit.StatusType.ATTACK, rate);
            Links.Mark(shot, effect);
        }
    }

    void Reset()
    {
        mainTask?.Stop();
        foreach (var reset in resets) reset();
        resets.Clear();
    }
}
