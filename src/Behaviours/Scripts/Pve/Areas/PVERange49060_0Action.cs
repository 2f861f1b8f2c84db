namespace Keepfall.Game;

/// <summary>Answers its trees, at any notice, whether an enemy is poisoned already. Yes for what is no enemy.</summary>
[Needs(Asked, Answer, Answered)]
public sealed class PVERange49060_0Action : UnitScript<NFRangeItem>
{
    const string Asked = "敌方单位", Answer = "单位有毒buff", Answered = "检测完成";

    protected override void Notice(string name, NFActionTree tree)
    {
        unit.SetP(Answer, Need<NFUnitInfo>(Asked)?.unit.Live() is not NFEnemy enemy || Poisons.Carries(enemy, Poisons.Tag));
        unit.SetP(Answered, true);
    }
}
