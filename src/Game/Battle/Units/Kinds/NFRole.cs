namespace Keepfall.Game;

/// <summary>A hero.</summary>
public sealed partial class NFRole : NFSpecialActionUnit
{
    /// <summary>What in its row grows with its level, and what that is called.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["attack", "hp"], TableLvUpShows = ["攻击力", "血量"];

    /// <summary>Health bars that he has lost.</summary>
    [RunTime] public int hpStar;

    public const string MY_TAG = "role";

    // PENDING(fight): set when the hero starts.
    [RunTime] public bool death, canFly;
    [RunTime] public int userId, roleid, bigSkillId, skinID = -1;
    [RunTime] public float energyMax, fissionEnergy;
    [RunTime] public NFSkillInfo? attackInfo, bigSkillInfo;
    [RunTime] public float moveSpeed, jumpSpeed;
    [RunTime] public string explosiveArmorSoundName = "", heroJueXingSoundName = "";

    /// <summary>How he is seen.</summary>
    public RoleBase? roleBase { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        roleBase = Object.FindBelow<RoleBase>(inactiveToo: true);
        roleBase?.Init(this);
    }
}
