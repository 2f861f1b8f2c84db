namespace Keepfall.Game;

/// <summary>The panels of the guild screen.</summary>
public enum ShowUnionPanel
{
    Null,
    UnionInfoPanel,
    NewUnionAchievePanel,
    NewUnionMemberPanel,
    UnionBattle,
}
