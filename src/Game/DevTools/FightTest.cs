using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The debug console's test fight: every hero, every skill and every castle part in one fight, with a log line for each step.</summary>
public static partial class FightTest
{
    public const float DeadlyHarm = 100000;

    static readonly int[] untested = [99901, 99903, 99904, 99905, 99001, 99002, 99912];

    /// <summary>The categories of a hero's own skill, his ultimate and his normal attack.</summary>
    static readonly int[] heroCategories = [1, 3, 4];

    public static bool IsTested(int skillId) => !untested.Contains(skillId);

    /// <summary>The hero who casts a skill; 0 when anybody can.</summary>
    public static int OwnerOf(Hashtable? skill) => heroCategories.Contains(skill.GetVal("category", 0)) ? skill.GetVal("roleid", 0) : 0;

    /// <summary>Takes away all that could refuse a cast.</summary>
    public static void Refill(NFRole role, NFSkillInfo skill)
    {
        role.energy = role.energyMax;
        role.publicCooling = 0;
        role.anger = GamePara.needAnger;
        skill.nowCdTime = 0;
        ClearDeBuff(role);
    }

    public static void ClearDeBuff(NFRole role) => NFFight.Override(role, on: false, CANTSKILL, FROZEN, FELL, VERTIGO, STOPLOGIC, CANTATTACK, CANTBIGSKILL);
}
