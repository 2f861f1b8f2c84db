/*
 * Runs an automatic fight that tries out skills and castle parts. StartTest collects them from the
 * config tables, starts a fight from SetupOf, waits until it runs, and lines up one hero per owner
 * with CreateRoles. It then starts two routines on the fight that run side by side: AI, which lets
 * the opponent cast now and then, and Steps, which goes through TestSkill and then TestCastle.
 * Refill comes before each cast so that earlier casts don't block later ones.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The debug console's test fight: every hero, every skill and every castle part in one fight, with a log line for each step.</summary>
public static partial class FightTest
{
    /// <summary>
    /// Also the harm by which TestCastle destroys its units.
    /// </summary>
    public const float DeadlyHarm = 100000;

    const int Level = 20, EnemySkill = 99906, FirstRoleId = -99998;
    const string Anybody = "0";

    /// <summary>
    /// Ids of skills that StartTest leaves out.
    /// </summary>
    static readonly int[] untested = [99901, 99903, 99904, 99905, 99001, 99002, 99912];

    /// <summary>The categories of a hero's own skill, his ultimate and his normal attack.</summary>
    static readonly int[] heroCategories = [1, 3, 4];

    /// <summary>The caller starts it as a routine of something that outlives the scene.</summary>
    public static IEnumerator StartTest(int myRoleId, int npcRoleId)
    {
        List<string> allRoleId = [.. GamePara.nfrole.Keys];
        // Owners become text to match the keys of nfrole, so OwnerOf's 0 equals Anybody. Skills
        // whose owner is not in nfrole drop out.
        var skillRoles = GamePara.nfskill.Values.Select(static row => (Id: row.GetVal("id", 0), Owner: $"{OwnerOf(row)}"))
            .Where(skill => (skill.Owner == Anybody || allRoleId.Contains(skill.Owner)) && !untested.Contains(skill.Id))
            .ToDictionary(static skill => skill.Id, static skill => skill.Owner);
        List<int> mySkills = [.. skillRoles.Keys];
        List<NFCastleItemConfig> allCastleCom = [.. NFCastleItemConfig._configs.Values];
        Log.Info($"战斗测试开始, 技能数量:{mySkills.Count}, 城堡组件数量:{allCastleCom.Count}");

        var player = ZUserData.instance!;
        player.roomId = 100;
        var setup = SetupOf(player.userId, myRoleId, npcRoleId, mySkills);
        // Names every hero and castle part in the setup before the start, though most are created
        // only later in the fight.
        setup.units.AddRange([.. allRoleId, .. allCastleCom.Select(static part => part.servantName)]);
        // A refused start ends the test. Otherwise the loop waits for a started fight with this
        // very setup, so one still running from before isn't taken for it.
        if (!LoadingConfig.StartFight(setup)) yield break;
        while (NFFight.current is not { isStarted: true } started || started.fightDataStruct != setup) yield return null;

        var fight = NFFight.current;
        var selfRole = NFController.current!.role!;
        selfRole.PlaceAt(new(-2.5f, -3, 0));
        var myRoles = CreateRoles(fight, selfRole, allRoleId);
        // Must follow CreateRoles, so that the heroes added there can also outlast the whole test.
        foreach (var role in myRoles.Values) Harden(role, 1000000);
        var otherRole = fight.allRoles.First(role => role.team != selfRole.team);
        Harden(otherRole, 10000000);
        otherRole.PlaceAt(new(2.5f, -3, 0));
        // Keeps the player's hero from attacking between the scripted casts.
        NFController.current.canAutoAttack = false;
        yield return new WaitSeconds(5);

        // On the fight, so that leaving it ends the test.
        if (!fight.IsLive()) yield break;
        fight.StartRoutine(AI(otherRole, selfRole));
        fight.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return TestSkill(mySkills, selfRole, otherRole, skillRoles, myRoles);
            yield return TestCastle(allCastleCom);
            Log.Info("测试完成!!!");
        }
    }

    public static IEnumerator TestSkill(
        List<int> mySkills, NFRole selfRole, NFRole otherRole, Dictionary<int, string> skillRoles, Dictionary<string, NFRole> myRoles)
    {
        foreach (var (usedCount, id) in mySkills.Index())
        {
            yield return new WaitSeconds(1);
            // A skill open to anybody is cast by the player's hero, any other by its owner. The
            // target is read anew for each cast, as the opponent may have moved.
            UseSkill(skillRoles[id] == Anybody ? selfRole : myRoles[skillRoles[id]], id, otherRole.heart!.Position, $"({usedCount}/{mySkills.Count})");
        }
    }

    /// <summary>An opponent who lacks the test skill stands still.</summary>
    public static IEnumerator AI(NFRole otherRole, NFRole selfRole)
    {
        if (otherRole.GetSkillInfo(EnemySkill, 0) is not { } skill) yield break;
        while (true)
        {
            // The wait comes first, so the opponent's first cast is a minute into the test. The
            // loop has no end of its own; it stops with the fight that runs it.
            yield return new WaitSeconds(60);
            Refill(otherRole, skill);
            Log.Info($"==敌方==[{GetNameByTemplateId(otherRole.templateId!)}]释放技能:{skill.name}");
            otherRole.Attack(skill, selfRole.heart!.Position.XY());
        }
    }

    public static void UseSkill(NFRole role, int skillId, Vector3 targetPos, string logAdd)
    {
        if (role.GetSkillInfo(skillId, 0) is not { } skill)
        {
            // An earlier skill may have stolen or replaced it.
            Log.Warning($"{logAdd} the hero {role.templateId} doesn't have the skill {skillId}");
            return;
        }
        Refill(role, skill);
        Log.Info($"{logAdd}[{GetNameByTemplateId(role.templateId!)}]释放技能:{skill.name}({skillId})");
        role.Attack(skill, targetPos.XY());
    }

    /// <summary>
    /// An unknown id gives a text with that id in it, while a known one without a name gives empty
    /// text.
    /// </summary>
    public static string GetNameByTemplateId(string id) => GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true)?.GetVal("name", "") ?? "未知:" + id;

    /// <summary>The hero who casts a skill; 0 when anybody can.</summary>
    public static int OwnerOf(Hashtable? skill) => heroCategories.Contains(skill.GetVal("category", 0)) ? skill.GetVal("roleid", 0) : 0;

    /// <summary>Fills energy and anger, and ends cooldowns and statuses that would refuse a cast.</summary>
    public static void Refill(NFRole role, NFSkillInfo skill)
    {
        role.energy = role.energyMax;
        role.publicCooling = 0;
        role.anger = GamePara.needAnger;
        skill.nowCdTime = 0;
        ClearDeBuff(role);
    }

    /// <summary>
    /// Switches these statuses off through NFFight.Override. Refill calls it before every cast of
    /// either side.
    /// </summary>
    public static void ClearDeBuff(NFRole role) => NFFight.Override(role, on: false, CANTSKILL, FROZEN, FELL, VERTIGO, STOPLOGIC, CANTATTACK, CANTBIGSKILL);

    static FightDataStruct SetupOf(int userId, int myRoleId, int npcRoleId, List<int> skills)
    {
        // The other side is a copy with only the hero changed, so both have the same level and the
        // whole list of skills.
        var side = new Duelist(myRoleId, string.Join(',', skills), Level: Level) { Skin = -1 };
        var setup = Duelist.Setup(side, side with { Hero = npcRoleId }, GamePara.FIGHT_TYPE_Test, userId);
        setup.hiddenNJ = true;
        setup.users[userId].name = "自己";
        setup.users[Duelist.RightUserId].name = "训练用恩皮岁";
        // The chained assignment stores one and the same empty collection for both users.
        setup.userSkills[userId] = setup.userSkills[Duelist.RightUserId] = [];
        setup.castleL.mode = setup.castleR.mode = "Map_100001_1";
        return setup;
    }

    /// <summary>All heroes in a row, by id.</summary>
    static Dictionary<string, NFRole> CreateRoles(NFFight fight, NFRole selfRole, List<string> allRoleId)
    {
        // The player's hero is entered first and left out of the loop, so skills of his own are
        // cast by him and not by a double.
        Dictionary<string, NFRole> myRoles = new() { [selfRole.templateId!] = selfRole };
        foreach (var (index, id) in allRoleId.Where(id => id != selfRole.templateId).Index())
        {
            // A hero who can't be had is skipped, but his index is used up, which leaves a gap in
            // the row and in the ids.
            if (NFRoleManager.current!.GetRole(id, -1) is not { } role) continue;
            role.Object.SetParent(fight.teamL.rolePos?.Object);
            role.Transform.LocalRotation = Quaternion.Identity;
            role.Transform.LocalScale = Vector3.One;
            // Index counts only the other heroes: the first stands 1.5 to the right of the
            // player's hero, the third 4.5.
            role.Transform.Position = selfRole.Transform.Position.AddX(1.5f * (index + 1));
            var param = CreateUnitParam.Create(1, Level, -1, 1, "");
            // The added heroes share the skill info, formation and user info of the player's hero.
            // Their ids count up from FirstRoleId.
            role.MyStart(fight.mainClientId, FirstRoleId + index, fight.teamL, null, selfRole.skillInfo, selfRole.formation, selfRole.userInfo, param);
            role.skinID = -1;
            myRoles[id] = role;
        }
        return myRoles;
    }

    /// <summary>
    /// Sets lockHPValue to a tenth of the health: 1000000 gives 100000, and the opponent's 10000000
    /// gives 1000000.
    /// </summary>
    static void Harden(NFRole role, float health)
    {
        role.SetHealth(health);
        role.lockHPValue = health / 10;
        role.debugAttack = true;
    }
}
