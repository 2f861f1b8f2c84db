using System.Collections;
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>The levels of the tutorial and of the hero challenge: one hero against a trainer, as a row of "tutorial_conf" describes them.</summary>
public static partial class LoadingConfig
{
    public static void NoviceTrainingSession(int roleID, int levelID) => StartFight(NoviceTrainingSessionData(roleID, levelID));

    public static FightDataStruct NoviceTrainingSessionData(int roleID, int levelID)
    {
        var level = GamePara.tutorialHashtableConfig.GetValueOrDefault($"{roleID}_{levelID}") ?? throw new QelException($"请填写英雄{roleID}的第{levelID}关的战斗配置信息");
        Player.matchType = levelID switch
        {
            2 => GamePara.FIGHT_TYPE_JUEXING_GUIDE,
            1 => GamePara.FIGHT_TYPE_CASTLE_GUIDE,
            -1 => GamePara.FIGHT_TYPE_NOVICE_FIRST,
            _ => GamePara.FIGHT_TYPE_TUTORIAL,
        };
        var hero = PupilOf(level);
        if (roleID == 100005 && levelID == 1) GiveCastleGuideSkills(hero);
        var data = NewLocalFight(Player.matchType, hero, SkillItemData.AllAt(1, hero.skills, hero.originalskills));
        data.users[Player.userId].weiwang = 0;
        data.scenename = level.GetVal<string>("scenename");
        data.duanwei = -2;
        data.bg = level.GetVal<string>("bg");
        data.tutorial = new() { roleid = roleID, levelid = levelID };
        if (level.GetVal("wound", "") is not "") data.units.Add(WoundingCard.Wound);
        AddTrainer(data, level);

        var (ownLevel, ownParts) = ReadLevels(level.GetVal("selfcastlelevel", ""));
        var ownLayout = level.GetVal("selfcastlejson", "") is { Length: > 0 } given and not "<self>" ? given : PlayerLayout();
        data.castleL = NewCastle(ownLevel, ownLayout, FirstLevelParts(ownParts.Concat(PlayerParts().Select(part => part.comid))));
        var (otherLevel, otherParts) = ReadLevels(level.GetVal("othercastlelevel", ""));
        var otherLayout = level.GetVal("othercastlejson", "");
        var built = CastleItem.AllAt(1, otherLayout).Select(part => part.comid);
        data.castleR = NewCastle(Math.Max(1, otherLevel), otherLayout, FirstLevelParts(otherParts.Concat(built)));
        NewGuideResetHT?.Invoke(data);
        return data;

        static CastleItem[] FirstLevelParts(IEnumerable<int> ids) => [.. ids.Distinct().Select(id => new CastleItem { comid = id, comlv = 1 })];
    }

    /// <summary>The hero that the level lends the player, or the player's own.</summary>
    static FormationData PupilOf(Hashtable level)
    {
        var lent = level.GetVal("selfrole", 0);
        var hero = lent != 0 ? lent : Player.CurrentFormationId;
        var skills = level.GetVal("selffissionskills", "");
        var formation = new FormationData
        {
            roleid = hero,
            rolelv = 1,
            skin = level.GetVal("selfroleskin", 0) is not 0 and var skin ? skin : lent != 0 ? 0 : Player.GetHeroWearSkin(hero),
            skills = skills != "0" ? skills : lent != 0 ? "," : Player.GetCurrentRoleSkillsData() ?? "",
        };
        if (Player.matchType == GamePara.FIGHT_TYPE_TUTORIAL)
            PutTaughtCardsFirst(formation, alone: GamePara.challenge_novice.ContainsKey(level.GetVal("levelid", 0)));
        return formation;
    }

    /// <summary>The cards that a level teaches lie on the first buttons, so that nobody has to merge them first. Legends have a slot of their own.</summary>
    /// <param name="alone">A level with an opening scene is played with them alone.</param>
    static void PutTaughtCardsFirst(FormationData pupil, bool alone)
    {
        const int Buttons = 3;
        var taught = ZMethodTool.Split(pupil.skills, ',', 0).Skip(1).ToLookup(IsLegend);
        pupil.skills = taught[false].Prepend(taught[true].FirstOrDefault()).Join(',');
        var others = alone ? new int[Buttons] : ZMethodTool.Split(pupil.originalskills, ',', 0).Except(taught[false]);
        pupil.originalskills = taught[false].Concat(others).Take(Buttons).Join(',');

        static bool IsLegend(int skill) => GamePara.GetSkillConfig(skill, canNull: true).GetVal("category", 0) == NFSkillInfo.Legend;
    }

    /// <summary>The castle guide is played with the player's own first skill and the skill that it teaches, and no other guide edits it.</summary>
    static void GiveCastleGuideSkills(FormationData hero)
    {
        const string Taught = "20032";
        NewGuideResetHT = null;
        var skills = hero.skills.Split(',').ToList();
        skills[0] = (Player.GetCurrentRoleSkillsData() ?? "0").Split(',')[0];
        if (skills.Count >= 3) skills[1] = Taught;
        else skills.Add(Taught);
        hero.skills = skills.Join(',');
    }

    static void AddTrainer(FightDataStruct data, Hashtable level)
    {
        const int TrainerId = -1;
        var trainer = GamePara.tutorialAIConfig.GetValueOrDefault(level.GetVal("otherroleai", 0));
        var hero = trainer is null ? level.GetVal("otherrole", 0) : trainer.GetVal("roleid", 0);
        if (hero == 0)
        {
            // A level without an opponent: the user has no formation, so the fight makes no hero for it.
            data.users[TrainerId] = new() { index = 1, id = TrainerId };
            return;
        }
        var formation = new FormationData
        {
            roleid = hero,
            rolelv = 1,
            skills = trainer.GetVal("all_fission_skills", ""),
            skin = trainer.GetVal("skin", -1),
            AI_Type = trainer.GetVal("type", -1),
            skillcombo = trainer.GetVal("skillcombo", ""),
            key_skills = trainer.GetVal("key_skills", ""),
            original_skills = trainer.GetVal("original_skills", ""),
            nandu = trainer.GetVal("nandu", 1),
            hp_strength = trainer.GetVal("hp_strength", 1f),
        };
        var user = new UserData { id = TrainerId, name = trainer.GetVal("name", "挑战训练员"), guild_name = TrainingGuild, head = data.users[Player.userId].head };
        data.Add(user, formation, SkillItemData.AllAt(1, formation.skills, formation.originalskills));
        data.npcIds = [TrainerId];
    }

    /// <summary>Reads entries "part=level". Part 0 is the castle itself; the levels of the parts don't count, all fight at level 1.</summary>
    static (int CastleLevel, IEnumerable<int> Parts) ReadLevels(string text)
    {
        var entries = Array.ConvertAll(text.Split(',', StringSplitOptions.RemoveEmptyEntries), entry => ZMethodTool.Split(entry, '=', 0));
        return (Array.FindLast(entries, entry => entry[0] == 0)?[^1] ?? 1, entries.Select(entry => entry[0]).Where(id => id != 0));
    }
}
