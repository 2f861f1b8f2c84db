/*
 * Builds a made-up state of map 1_1 and loads the exploration's screen with it. OnStart enters the
 * sample player, sets the static ids and ranges, opens the map, has NewPveMapData read the state
 * and loads the screen last. Level, Merchant, Treasure and Event make the parts of that state as
 * tables. The public methods open single dialogs with fixed contents and don't use the state.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the exploration's screen for the studio: the first map, half explored, with things in all their states.</summary>
public sealed class ExplorationSample : Component
{
    public void Awards() => ZUITool.instance?.Open<NewPveDialogGetAward>()?.Load(Prize.StrToPrizeList("1000100,60|120601,12|120602,8|1000700,2"));

    /// <summary>Asks for fragments to stake, at most so many for each quality.</summary>
    public void Stake() => NewPveDialogSelect.OpenDialog(null, maxCount: [10, 5, 3, 1])?.onSubmit += static (card, count) =>
        ZUITool.instance?.ShowMessage($"{GamePara.GetToolName(card)} x{count}");

    public void Chest() => FightBoxShow.OpenFightBoxShow("3", Prize.StrToPrizeList("1000200,10|1000100,70|1000160,60|1000150,130|2020010,6|7001,6|7002,10"));

    /// <summary>Tells one after the other.</summary>
    public void Story()
    {
        // Takes the first story that the player's cgpointStr doesn't contain. When all are told,
        // FirstOrDefault gives 0 and nothing opens.
        if (GamePara.pveStoryConfig.Keys.FirstOrDefault(static story => !ZUserData.instance!.cgpointStr.Contains(story)) is not 0 and var next)
            ZUITool.instance?.Open<StoryPanel>(template: $"{next}")?.Load(next);
    }

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        (NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, NewPveMapData.LOAD_MAP_ID) = (1, 1, "1_1");
        (NewPveMapData.ROUND_RANGE, NewPveMapData.PLAYER_RANGE) = (1, 3);
        // Opened before the state is read, because Level picks its waystones and finds from this
        // map.
        var map = PveMap.Open("1_1");
        NewPveMapData.Read(new()
        {
            ["level_tb_1"] = new List<Hashtable> { Level(map) }, ["map_shop"] = Merchant(), ["map_goods"] = Treasure(), ["map_random"] = Event(2),
        }, map);
        var screen = Object.FindBelow<NewPveWidget>()!;
        screen.pveMap!.Load(firstLoad: true);
        screen.UpdateGodInfoText(null, showName: true);
        screen.LoadEvents();
    }

    /// <summary>
    /// The limit is in seconds of server time: 2 hours add 7200.
    /// </summary>
    static Hashtable Event(int hours) => new() { ["limit_time"] = GamePara.GetServerTimeTick() + hours * 3600 };

    static Hashtable Merchant()
    {
        var merchant = Event(4);
        // The second ware has a has_buy_count equal to its max_count, 1 of 1, so the list holds
        // both a fresh ware and one that is bought out.
        merchant["shop_list"] = new List<Hashtable>
        {
            new() { ["goods_info"] = "120601,40", ["max_count"] = 3, ["price"] = "1,600", ["mark_word"] = "热卖" },
            new() { ["goods_info"] = "1000200,60", ["max_count"] = 1, ["has_buy_count"] = 1, ["price"] = "3,12", ["mark_word"] = "划算" },
        };
        return merchant;
    }

    static Hashtable Treasure()
    {
        // The map and level given here are the ones that OnStart has set, so the treasure belongs
        // to the open map.
        var treasure = Event(1);
        (treasure["map_id"], treasure["level_id"], treasure["pos_id"]) = (1, 1, "3,-2");
        (treasure["prize_str"], treasure["cost_num"]) = ("1000200,10|1000700,3", "4,20");
        return treasure;
    }

    /// <summary>The first waystone is awake, and the second one waits for it.</summary>
    static Hashtable Level(PveMap map)
    {
        // Takes what belongs to the first two waystones, though only the first is listed in
        // unlock_stone. Take accepts a shorter list, but gods[0] needs at least one waystone.
        var found = map.gods.Take(2).SelectMany(map.FindsOf).ToList();
        return new()
        {
            ["map_id"] = 1, ["pos_x"] = 1, ["pos_y"] = -2, ["star_box"] = "", ["unlock_num"] = .6f,
            ["unlock_stone"] = new List<string> { map.gods[0].id },
            ["unlock_box"] = found.OfType<PveAsset>().Select(static asset => new Hashtable { ["id"] = asset.id, ["time"] = asset.flushTime }).ToList(),
            ["unlock_monster"] = found.OfType<PveMonster>().Select(static monster => new Hashtable { ["id"] = monster.id, ["time"] = 1, ["star_num"] = 2 })
                .ToList(),
        };
    }
}
