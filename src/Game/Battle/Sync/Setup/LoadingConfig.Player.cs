using System.Collections;
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>What the builders of local fights share: the player's side, and computer opponents.</summary>
public static partial class LoadingConfig
{
    const int DefaultHead = 3002;
    const string TrainingGuild = "训练营";

    static ZUserData Player => ZUserData.instance ?? throw new InvalidOperationException("Nobody is logged in.");

    static Hashtable? PlayerCastleRecord => Player.GetCastleData(WidgetEntranceType.正常界面);

    /// <summary>A local fight with the player as its first user.</summary>
    static FightDataStruct NewLocalFight(string type, FormationData formation, SkillItemData[] skills)
    {
        ForgetEarlierFight(Rng.Range(0, 100));
        var record = Player.GetUser();
        var data = new FightDataStruct { type = type, duanwei = -1 };
        data.Add(
            new()
            {
                id = Player.userId,
                team = UserData.LeftTeam,
                weiwang = record.GetVal("weiwang", 0),
                name = record.GetVal<string>("name"),
                guild_name = Player.GetUnionFormation().GetVal<string>("name"),
                title = record.GetVal("title", 0),
                head = record.GetVal("head", DefaultHead),
                headbox = record.GetVal("headbox", 0),
            },
            formation, skills);
        return data;
    }

    /// <summary>A local fight with the player's hero, deck and castle as they are in a duel.</summary>
    static FightDataStruct NewLocalFight(string type, int? hero = null)
    {
        var formation = PlayerHero(hero);
        var deck = ZMethodTool.Split(Player.GetRoleSkillsData(formation.roleid), ',', 0);
        formation.skills = DeckOf(deck);
        formation.originalskills = OwnSkillsOf(deck);
        var data = NewLocalFight(type, formation, [.. Player.GetUserMargeInfos()!.Select(SkillItemData.FromHt)]);
        data.castleL = NewCastle(PlayerCastleRecord.GetVal("level", 0), PlayerLayout(), PlayerParts());
        return data;
    }

    /// <summary>A deck without the hero's own skills, which are the second to the fourth.</summary>
    static string DeckOf(int[] deck) => deck.Length == 0 ? "0" : deck.Take(1).Concat(deck.Skip(4)).Join(',');

    static string OwnSkillsOf(int[] deck) => deck.Skip(1).Take(3).Join(',');

    static FormationData PlayerHero(int? hero = null)
    {
        var id = hero ?? Player.GetCurrentFormation().GetVal("roleid", 0);
        return new() { roleid = id, skin = Player.GetHeroWearSkin(id), rolelv = Player.GetHeroGrade() };
    }

    static string PlayerLayout() => PlayerCastleRecord.GetVal("castle" + PlayerCastleRecord.GetVal("is_castle", 0), "");

    static CastleItem[] PlayerParts() => CastleItem.FromHts(Player.GetCastComInfo()!);

    static CastleData NewCastle(int level, string layout, CastleItem[] parts) =>
        new() { level = level, mode = CastleData.DefaultMap, test_com = layout, com_tb = parts };

    /// <summary>Adds the computer player of a row of "npc_formation", with the player's standing.</summary>
    static FormationData AddOpponent(FightDataStruct data, int npcId, string name, string guild, int level, SkillItemData[] skills)
    {
        var row = GamePara.npc_formations.GetValueOrDefault(npcId) ?? throw new KeyNotFoundException($"npc_formation has no row {npcId}");
        var player = data.users[Player.userId];
        var formation = new FormationData
        {
            roleid = row.GetVal("roleid", 0),
            skills = row.GetVal("skills", ""),
            skin = row.GetVal("skin", -1),
            rolelv = level,
            AI_Type = row.GetVal("AI_Type", 1),
            hp_strength = row.GetVal("hp_strength", 1),
        };
        var id = -data.users.Count;
        var user = new UserData { id = id, isNpc = true, name = name, guild_name = guild, weiwang = player.weiwang, title = player.title, head = player.head };
        data.Add(user, formation, skills);
        data.npcIds = [.. data.npcIds, id];
        return formation;
    }

    /// <summary>Levels of skills and parts rise with every third level of their owner.</summary>
    static int ThirdOf(int level) => (level + 2) / 3;
}
