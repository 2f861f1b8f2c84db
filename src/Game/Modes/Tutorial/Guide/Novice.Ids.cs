namespace Keepfall.Game;

public sealed partial class Novice
{
    // The guides, as "xin_yindao" and the player's record number them.
    public const int
        NO_GUIDE = -1,
        OPENING = 0,
        FirstBattle = 1,
        heroLevelUp = 2,
        skillLvUp = 4,
        fissionSkill = 5,
        AssembleCastle = 7,
        newPveMapBox = 8,
        castleGun = 9,
        collect = 10,
        LegendSkill = 11,
        newPveAchievementBox = 12,
        oneOnOne = 13,
        changeSkill = 14,
        openKillSkillTips = 15,
        useKillSkillTips = 16,
        killSkillFight = 17,
        coinChallenge = 18,
        dailyTask = 19,
        PVE = 20,
        PVE2 = 21,
        PVE3 = 22,
        PVE6 = 23,
        ADVENTURE = 24,
        sweepsMonster = 25,
        pveGod = 26,
        newPveSpeedAndAi = 28,
        sevenDayTask = 29,
        SKILL_LV_UP = 30,
        UNLOCK_HERO = 31,
        buyPvePower = 32,
        TIPS_1V1_NO_MASK = 98,
        PIG = 100;

    /// <summary>The script of each guide. One that has none here never starts.</summary>
    public static readonly IReadOnlyDictionary<int, Func<NoviceBase>> Steps = new Dictionary<int, Func<NoviceBase>>
    {
        [OPENING] = static () => new NoviceOpening(),
        [FirstBattle] = static () => new NoviceFight1(),
        [fissionSkill] = static () => new NoviceFight2(),
        [newPveMapBox] = static () => new NoviceNewPveMapBox(),
        [castleGun] = static () => new NoviceGateGun(),
        [newPveAchievementBox] = static () => new NoviceNewPveAchievementBox(),
        [oneOnOne] = static () => new NoviceOneOnOne(),
        [openKillSkillTips] = static () => new NoviceKillSkillTips(),
        [useKillSkillTips] = static () => new NoviceUseKillSkillTips(),
        [killSkillFight] = static () => new NoviceKillSkillFight(),
        [ADVENTURE] = static () => new NoviceAdventure(),
        [sweepsMonster] = static () => new NoviceSweepsMonster(),
        [pveGod] = static () => new NovicePveGod(),
        [newPveSpeedAndAi] = static () => new NovicePveSpeedAndAi(),
        [buyPvePower] = static () => new NoviceBuyPvePower(),
        [TIPS_1V1_NO_MASK] = static () => new NoviceFightButton(),
        [PIG] = static () => new NovicePig(),
    };
}
