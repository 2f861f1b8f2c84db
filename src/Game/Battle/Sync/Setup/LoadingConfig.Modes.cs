using System.Collections;
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>Builds or completes the setups of the modes that the fight server doesn't describe in full.</summary>
public static partial class LoadingConfig
{
    /// <summary>The rows of "npc_formation" that practice opponents are drawn from.</summary>
    const int FirstSparringPartner = 151, LastSparringPartner = 290;

    /// <summary>The practice fight, against a computer player in a copy of the player's castle.</summary>
    /// <param name="hero">Takes the place of the hero that the player plays.</param>
    public static FightDataStruct TrainingGround(string type, bool startFight, int? hero = null)
    {
        var opponent = Rng.Range(FirstSparringPartner, LastSparringPartner + 1);
        var data = NewLocalFight(type, hero);
        AddOpponent(data, opponent, "训练用恩皮岁", TrainingGuild, Player.GetHeroGrade(), data.userSkills[Player.userId]);
        data.castleL.skin = Player.GetPlayedCastleSkin();
        data.castleR = NewCastle(data.castleL.level, data.castleL.test_com, [.. data.castleL.com_tb]);
        NewGuideResetHT?.Invoke(data);
        if (startFight) StartFight(data);
        return data;
    }

    /// <summary>Starts the attack on a guild's defender, whose castle and health are as earlier attacks left them.</summary>
    /// <param name="data">The game server's battle table.</param>
    public static void UnionWar(Hashtable data)
    {
        const int DefenderDifficulty = 6;
        ForgetEarlierFight(room: 0);
        var fight = FromHt(data);
        fight.type = Player.matchType = GamePara.FIGHT_TYPE_UnionWar;
        if (data["lastcastle"] is string layout) fight.castleR.test_com = layout;
        if (fight.castleR.test_com.Length == 0) fight.castleR.test_com = CastleData.NoParts;

        Hashtable lastData = [];
        if (data.ContainsKey("lasthp")) lastData["lasthp"] = data.GetVal("lasthp", 0f);
        if (data.ContainsKey("laststar")) lastData["laststar"] = data.GetVal("laststar", 0);
        fight.otherData["lastData"] = lastData;

        fight.npcIds = [.. fight.users.Keys.Where(id => id != Player.userId)];
        foreach (var defender in fight.formations.Values.Where(formation => formation.userid != Player.userId))
        {
            defender.AI_Type = 1;
            defender.nandu = DefenderDifficulty;
        }
        StartFight(fight);
    }

    /// <summary>Starts a level of the castle challenge.</summary>
    /// <param name="cards">The castle parts that the player may build.</param>
    /// <param name="skillItemDataStr">Entries "skill,count" separated by "|".</param>
    public static void CastleCoreFight(int id, List<int> cards, int selfCastleLevel, string skillItemDataStr)
    {
        if (GamePara.castlecore_conf.GetValueOrDefault(id)?.Clone() is not Hashtable level)
        {
            Log.Warning("不存在指定的关卡:" + id);
            return;
        }
        var data = NewLocalFight(GamePara.FIGHT_TYPE_CASTLE_CORE, PlayerHero(), []);
        Player.matchType = data.type;
        data.scenename = CastleCoreScene;
        data.npcIds = [-1];
        data.bg = level.GetVal<string>("bg");
        data.castleL = NewCastle(selfCastleLevel, CastleData.NoParts, PlayerParts());
        data.castleR = NewCastle(level.GetVal("level", 0), CastleData.NoParts, []);
        data.otherData["castleCoreData"] = level;
        data.otherData["addcastledata"] = cards.Join('|');
        data.otherData["skillitemdata"] = skillItemDataStr;

        data.units.AddRange([.. cards.Select(UnitOfPart).OfType<string>(), "YP_Stage504"]);
        AddUnits(data, ZMethodTool.SplitEntries(level.GetVal("initcastle", "")).Where(entry => entry.Length >= 3).Select(entry => UnitOfPart(entry[2])));
        data.units.Add("YP_CastleCore");
        AddUnits(data, UnitsOfWaves(level.GetVal("levelconfig", "")));
        data.skills.AddRange([.. ZMethodTool.SplitEntries(skillItemDataStr).Where(entry => entry.Length == 2).Select(entry => $"{entry[0]}"), "99001"]);

        StartFight(data);

        static string? UnitOfPart(int part) => GamePara.GetCastleParts(part, canNull: true).GetVal<string>("fightid");
    }

    /// <summary>Completes the server's setup of the boss raid: the boss takes the place of the computer users, and both players share a given castle.</summary>
    public static void DoubleCooperationData(FightDataStruct fight)
    {
        if ((fight.baseData ??= [])["dcpve"] is not Hashtable raid)
            fight.baseData["dcpve"] = raid = new() { ["bossid"] = 1, ["castleid"] = 1, ["castlelevel"] = 1 };
        var bossInfoId = raid.GetVal("bossid", 0);
        var boss = GamePara.doubleCooperationPVEBossConfHts.GetValueOrDefault(bossInfoId).GetVal("bossid", "");
        var bossLevels = GamePara.doubleCooperationPVEBossConfHts.Values.Where(row => row.GetVal("bossid", "") == boss).ToArray();
        var skillSets = bossLevels.SelectMany(row => ZMethodTool.Split(row.GetVal("skills", ""), ',', 0));
        fight.skills.AddRange(skillSets.Select(set => $"{GamePara.doubleCooperationPVE_skill[set]["skill"]}").Distinct());
        fight.units.AddRange([boss, "Range_00048"]);
        fight.otherData["bossHts"] = bossLevels;
        fight.otherData["bossInfoId"] = bossInfoId;
        fight.bg = "beast-altar";

        if (GamePara.doubleCooperationPVE_castle_conf.GetValueOrDefault(raid.GetVal("castleid", 0)) is { } castle)
        {
            fight.castleL.level = raid.GetVal("castlelevel", 0);
            fight.castleL.test_com = castle.GetVal("castle", "");
            fight.castleL.com_tb = CastleItem.AllAt(ThirdOf(fight.castleL.level), fight.castleL.test_com);
            fight.castleR.test_com = CastleData.NoParts;
            fight.castleR.com_tb = [];
        }
        fight.otherData["npcIds"] = fight.npcIds;
        foreach (var npc in fight.npcIds)
        {
            fight.users.Remove(npc);
            fight.formations.Remove(npc);
        }
        fight.npcIds = [];
    }

    public static void ThreeData(FightDataStruct fight)
    {
        fight.castleL.test_com = GamePara.gameConfig.GetVal("ThreeLeftCastle", "");
        fight.castleR.test_com = GamePara.gameConfig.GetVal("ThreeRightCastle", "");
    }

    /// <summary>The enemies and scene items that a castle-challenge level names.</summary>
    static IEnumerable<string?> UnitsOfWaves(string levelconfig)
    {
        var level = levelconfig.Length == 0 ? null : HashtableTool.JsonToHashtable(levelconfig);
        var pushes = Rows(level, "keyPointDatas").SelectMany(point => Rows(point, "levelConfig_PushEnemyDatas"))
            .Concat(Rows(level, "rangeDatas").Select(range => range.GetVal<Hashtable>("levelConfig_PushEnemyData")));
        var items = Rows(level, "sceneItems").Select(item => $"YP_CastleCore_SceneItem_{item.GetVal("type", 0)}");
        return pushes.Select(push => push.GetVal<string>("nfServantID")).Concat(items);

        static List<Hashtable> Rows(Hashtable? table, string key) => table.GetValList<Hashtable>(key, []);
    }
}
