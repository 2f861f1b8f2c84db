namespace Keepfall.Game;

/// <summary>A hero.</summary>
public sealed partial class NFRole : NFSpecialActionUnit
{
    /// <summary>What in its row grows with its level, and what that is called.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["attack", "hp"], TableLvUpShows = ["攻击力", "血量"];

    /// <summary>Health bars that he has lost.</summary>
    [RunTime] public int hpStar;

    /// <summary>How he is seen.</summary>
    public RoleBase? roleBase { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        roleBase = Object.FindBelow<RoleBase>(inactiveToo: true);
        roleBase?.Init(this);
    }
}
