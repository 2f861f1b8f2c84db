namespace Keepfall.Game;

/// <summary>Keeps the beast at the height of one of the two heroes.</summary>
public sealed class BossMove : UnitScript<NFServant>
{
    /// <summary>Which hero it follows: the one with less health, or who has hurt it more.</summary>
    public enum MoveType { LowestHp, HighestDamge }

    /// <summary>World units between the hearts that it leaves alone.</summary>
    const float Tolerance = .5f;

    /// <summary>Control force with which it takes its speed at once.</summary>
    const float Rigid = 999;

    readonly Dictionary<NFRole, float> harms = [];

    /// <summary>World units a second.</summary>
    public float traceSpeed = 5;

    public MoveType curMoveType;

    /// <summary>Whom it follows while both are equal.</summary>
    NFRole? initTargetRole;

    protected override void Begin()
    {
        harms.Clear();
        initTargetRole = NFFight.current?.allRoles.GetRandom();
        unit.trans!.SetControlForceX(Rigid);
        unit.trans.SetControlForceY(Rigid);
        if (curMoveType == MoveType.HighestDamge) While(unit, () => unit.OnHarm += CountHarm, () => unit.OnHarm -= CountHarm);
        EachStep(Follow);
    }

    void CountHarm(NFHarmEvent hit)
    {
        if (hit.from?.createrBase?.unit.Live() is NFRole hero) harms[hero] = harms.GetValueOrDefault(hero) + hit.value;
    }

    void Follow()
    {
        if (!Decides || FindTarget() is not { } hero) return;
        var way = hero.heart!.Position.Y - unit.heart!.Position.Y;
        unit.trans!.SetTargetSpeed(0, MathF.Abs(way) <= Tolerance ? 0 : MathF.CopySign(traceSpeed, way));
    }

    /// <summary>Null when no hero is left.</summary>
    NFRole? FindTarget() => NFFight.current?.allRoles.Where(static hero => hero.IsLive() && hero.hp > 0)
        .OrderByDescending(hero => curMoveType == MoveType.LowestHp ? -hero.hp / hero.maxHp : harms.GetValueOrDefault(hero))
        .ThenByDescending(hero => hero == initTargetRole).FirstOrDefault();
}
