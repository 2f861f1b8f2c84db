namespace Keepfall.Game;

/// <summary>A wheel that rolls along under everything and sweeps summoned units away.</summary>
[Needs("移动速度")]
public sealed class BossSkill99906 : UnitScript<NFRangeItem>
{
    const float FromX = 10, Rigid = 999;

    static readonly string[] spared = ["大招", "城堡插件", "护盾", "光环", "类人", "变羊"];

    protected override void Wake() => unit.OnCollide += Sweep;

    protected override void Begin()
    {
        unit.trans!.SetControlForceX(Rigid);
        unit.trans.SetControlForceY(Rigid);
        unit.trans.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        if (Decides) unit.PlaceAt(new(FromX, LowestSummon() ?? unit.Transform.Position.Y, 0));
        EachStep(() => unit.trans.SetTargetSpeed(-Need<float>("移动速度"), 0));
    }

    /// <summary>Null when nobody has summoned anything.</summary>
    static float? LowestSummon() => NFFight.current!.teamL.servants.Where(CanSweep).Select(static summoned => (float?)summoned.heart!.Position.Y).Min();

    static bool CanSweep(NFUnit met) => met is NFServant && met.tags?.HasTags(spared) != true;

    void Sweep(NFCollideEvent contact)
    {
        if (Life.Alive && contact.target is { } met && CanSweep(met)) DestroyUnit(met);
    }
}
