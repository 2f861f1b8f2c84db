namespace Keepfall.Game;

/// <summary>Answers the tree's "Check": the hero whose side the unit in "攻击目标" is on goes into "攻击来源".</summary>
public sealed class NFActionMount_FeiZhuControl : UnitScript<NFServant>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Check" || Need<NFUnitInfo>(tree, "攻击目标") is not { teamType: (TeamType.Left or TeamType.Right) and var side }) return;
        if (NFFight.current?.GetTeam(side)?.roles.First?.Value is { } hero) tree.SetP("攻击来源", hero.GetInfo());
    }
}
