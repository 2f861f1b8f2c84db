namespace Keepfall.Game;

/// <summary>A hero.</summary>
public sealed partial class NFRole : NFSpecialActionUnit
{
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
