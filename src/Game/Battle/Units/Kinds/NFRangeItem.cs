namespace Keepfall.Game;

/// <summary>An area that acts on what is in it.</summary>
public class NFRangeItem : NFColliderUnit
{
    /// <summary>What in its row grows with its level, and what that is called.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["force", "time", "attack"], TableLvUpShows = ["范围物体风力", "范围物体持续时间", "攻击力"];
}
