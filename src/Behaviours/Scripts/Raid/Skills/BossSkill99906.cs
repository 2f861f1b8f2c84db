/*
 * Drives its unit along x at the negated configured speed, set anew each step, and destroys
 * servants it touches unless their tags spare them.
 */
namespace Keepfall.Game;

/// <summary>A wheel that rolls along under everything and sweeps summoned units away.</summary>
[Needs("移动速度")]
public sealed class BossSkill99906 : UnitScript<NFRangeItem>
{
    const float Rigid = 999;

    static readonly string[] spared = ["大招", "城堡插件", "护盾", "光环", "类人", "变羊"];

    protected override void Wake() => unit.OnCollide += Sweep;

    protected override void Begin()
    {
        unit.trans!.SetControlForceX(Rigid);
        unit.trans.SetControlForceY(Rigid);
        unit.trans.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        EachStep(() => unit.trans.SetTargetSpeed(-Need<float>("移动速度"), 0));
    }

    void Sweep(NFCollideEvent contact)
    {
        // Null tags aren't equal to true, so a servant without tags is destroyed too.
        if (Life.Alive && contact.target is NFServant met && met.tags?.HasTags(spared) != true) DestroyUnit(met);
    }
}
