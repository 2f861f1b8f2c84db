namespace Keepfall.Game;

/// <summary>Quicker normal attacks, and more health, which the hero keeps. The trees get the notice "AddFire" for each arrow.</summary>
[Needs("普攻cd减少比率", "临时生命值比率")]
public sealed class NFActionMount_01160Buff : AwakeningScript
{
    protected override void Trigger(NFActionTree tree)
    {
        LowerHero(NFUnit.StatusType.NORMALATTACKCD, "普攻cd减少比率");
        var addHP = nFRole.maxHp * Need<float>("临时生命值比率");
        nFRole.maxHp += addHP;
        nFRole.hp += addHP;
    }

    protected override void Created(NFUnit made)
    {
        if (Awake.Alive && made.GetType() == typeof(NFArrow)) unit.NoticeToTreeEvent("AddFire", made.GetInfo());
    }
}
