using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Blushes with its wounds, and bursts along its road and onto those beside it, the harder the more it was hurt.</summary>
[Needs("attack", BlastRate)]
public sealed class PressureSlime : RiggedWalker
{
    /// <summary>The damage added, as a share of its attack, when all its health is lost.</summary>
    const string BlastRate = "总增加伤害倍率";

    /// <summary>The blush grows no further below this share of its health.</summary>
    const float ReddestHealth = .15f;

    /// <summary>Null until it has joined a road, without which it doesn't burst.</summary>
    RoadType? road;

    AddColorControl colours = null!;

    protected override string Walk => "Forward";

    protected override void Wake()
    {
        base.Wake();
        colours = unit.Object.FindBelow<AddColorControl>(inactiveToo: true)!;
        unit.OnHPChanged += _ => Blush();
    }

    protected override void Appear()
    {
        base.Appear();
        road = null;
        colours.BackColor = Color.Black;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") road = Road;
    }

    protected override void RoadChanged(RoadType newType) => road = newType;

    protected override void Die(NFDestroyEvent? e)
    {
        if (road is not { } own) return;
        var damage = (Need<float>(BlastRate) * (1 - unit.hp / unit.maxHp) + 1) * Need<float>("attack");
        var half = unit.GetDefP("servant_castle_round", 0f) / 2;
        List<NFUnitInfo> hit = [.. Near(own, half + unit.GetDefP("爆炸扩张范围", 0f))];
        if (own < RoadType.上路) hit.AddRange(Near(own + 1, half));
        if (own > RoadType.下路) hit.AddRange(Near(own - 1, half));
        foreach (var record in hit) Strike(record, damage);
    }

    void Blush() => colours.BackColor = new(1 - MathF.Max(unit.hp / unit.maxHp, ReddestHealth), 0, 0);

    List<NFUnitInfo> Near(RoadType searched, float reach)
    {
        var x = unit.Transform.Position.X;
        return Roads.SearchRangeUnitAtRoad(x - reach, x + reach, searched, OpposingSide);
    }
}
