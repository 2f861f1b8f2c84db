/*
 * Creates a signed-in player whose record, deck, castle, buildings, tasks and friends are filled
 * in memory, so that screens can run without a server. Enter loads the tables, returns a player
 * that already has user data, or else builds one step by step. GiveDeckAndCastle adds the cards
 * and castle parts along with the formation and layout that use them. The time stamps derive from
 * one moment, half an hour before the current server time.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A logged-in player with sample data, for tools that run without a server.</summary>
public static class SamplePlayer
{
    const int MinutesAway = 30;

    static readonly (MainSystemType Type, int Level)[] buildings =
        [(MainSystemType.Main, 9), (MainSystemType.Skill, 6), (MainSystemType.Coin, 7), (MainSystemType.Parts, 5), (MainSystemType.Role, 4)];

    /// <summary>
    /// Can be called repeatedly: tables are loaded each time, but a player with user data is
    /// returned as it stands, including changes that samples have made to it.
    /// </summary>
    public static ZUserData Enter()
    {
        OwnTables.Load();
        if (ZUserData.instance is { userInfo: not null } there) return there;
        // Reuses a player component that exists without user data; otherwise creates an object to
        // carry one.
        var player = ZUserData.instance ?? new SceneObject("player").Add<ZUserData>();
        player.userId = Duelist.LeftUserId;
        player.SetUser(new()
        {
            ["name"] = "小石匠阿布", ["title"] = 5002, ["nowformation"] = 100001, ["weiwang"] = 1286, ["maxweiwang"] = 1286, ["user_get_dayprize_num"] = "1,3",
            ["coin"] = 52480, ["gem"] = 1860, ["build_goods"] = 3275, ["rmb_ticket"] = 120, ["guide"] = "0|1|2",
            ["seasonid"] = GamePara.GetCurrentSeasonNum(), ["warmake_seasonid"] = GamePara.GetCurrentWarMakeSeasonNum(),
        });
        player._SetRoleData(new[] { new Hashtable { ["roleid"] = 100001, ["level"] = 8, ["skin"] = GamePara.GetRoleDefultSkinId(100001) } });
        GiveDeckAndCastle(player);
        // Needed before the loop below, which adds the buildings to this list.
        player.targetSystemDatas = [];
        // In seconds: 30 * 60 = 1800 before the current server time. The buildings and the
        // exploration both count from here.
        var left = GamePara.GetServerTimeTick() - MinutesAway * 60;
        player.exploreTiLi = new()
        {
            ["tili"] = 12, ["map_id"] = 3, ["unlock_num"] = .375f, ["start_hold_on_time"] = left,
        };
        foreach (var (building, level) in buildings)
            player.targetSystemDatas.Add(new() { ["build_type"] = (int)building, ["level"] = level, ["start_time"] = left });
        var message = new Hashtable { ["user_info"] = new Hashtable { ["name"] = "云朵将军" }, ["chat"] = "公国战八点集合，别迟到！" };
        player.Object.Add<MainTalkServer>().ReceiveChat(message, mustCallBack: false);
        var doneTasks = Enumerable.Range(1, 3).Select(id => new Hashtable { ["taskid"] = id, ["is_complete"] = 1 }).ToList();
        player._SetDailyTaskData(new() { ["task_data"] = doneTasks });
        player.applyFriends = [[], []];
        // Ends 7200 seconds after that earlier moment, which is 5400 seconds, or 90 minutes, from
        // now.
        player._SetTriggerGiftBagData([new() { ["chufa_endtime"] = left + 7200 }]);
        player.SetMainTaskData(new() { ["id"] = 3, ["progress"] = 0 });
        player.SetWarMakeData(new() { ["lv"] = 3, ["progress"] = 40, ["wartype"] = 2 });
        player._SetWarMakeAwardsStatus(new() { ["prize1"] = "1|2", ["prize2"] = "1" });
        return player;
    }

    static void GiveDeckAndCastle(ZUserData player)
    {
        // Repeat the role id and level that Enter gives to the player's role; change them
        // together.
        const int Hero = 100001, Level = 8;
        // The same deck string yields both the owned cards and the formation, so the formation
        // uses only cards the player holds. The layout below serves the castle parts and the
        // castle in the same way.
        var deck = $"0,{FightDataStruct.FormationData.OriginalSkillsOf(Hero)},20055";
        var layout = GamePara.gameConfig.GetVal("ThreeLeftCastle", "");
        player.SetMargeInfos(Holdings(FightDataStruct.SkillItemData.AllAt(Level, deck).Select(skill => skill.ToHt())));
        player.SetCastleComs(Holdings(FightDataStruct.CastleItem.AllAt(Level, layout).Select(part => part.ToHt())));
        // "current_use_skill_formation" names the key under which the deck is stored, so the two
        // "1" values must match.
        player.SetFormation(new[] { new Hashtable { ["roleid"] = Hero, ["skills"] = new Hashtable { ["current_use_skill_formation"] = "1", ["1"] = deck } } });
        player.SetCastleDatas(new[] { new Hashtable { ["castle_type"] = 1, ["level"] = Level, ["is_castle"] = 1, ["castle1"] = layout } });

        // Gives cards and castle parts their common shape. ToList runs the lazy query at once, so
        // the record holds finished tables.
        static Hashtable Holdings(IEnumerable<Hashtable> cards) => new() { ["unlocks"] = new List<int>(), ["infos"] = cards.ToList() };
    }
}
