/*
 * Turns the rows of the gamepara table into one lookup from key to text and spreads its values
 * over the static fields of the game. LoadParameters builds the lookup, publishes it as
 * gameConfig, hands it to ParameterFields.Fill and then runs the readers in forms. A reader gets a
 * Parameter for its own key and assigns the result, partly to fields of other classes. Two and
 * Example check the shape of a value and throw a FormatException when parts are missing.
 */
using System.Collections;

namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>Readers for parameters that need more than a conversion, or that set fields of other classes. They run in this order.</summary>
    static readonly (string Key, Action<Parameter> Read)[] forms =
    [
        ("debug", p => { if (p.Number<int>() != 0 && ZUITool.instance?.console.Live() is { } console) console.Active = true; }),
        ("skill_init_info", p => qualityToInitLv = p.Pairs(';')),
        ("pve_boss_opentime", p => pve_boss_openTimes = [.. p.Needed.Split(',').Select(WTool.ParseTimetype).OrderBy(span => span.Start)]),
        ("trophy_ticket", p => TROPHY_NEED_Ticket = p.Number<int>()),
        ("perfectSync", p => NFTransform.perfectSync = p.Number<byte>(21)),
        ("shengji", p => SetPvpUnitLvUpParams(p.Text)),
        ("pve_xishu_skill", p => _SetPveUnitLvUpParams(p.Text)),
        ("pve_monster_xishu", p => _SetPveMonsterLvUpParams(p.Text)),
        ("endharmrate", ReadEndHarmRates),
        ("challengeslots", p => challengesSlotsDic = new(p.Pairs('|'))),
        ("UnionWarFightAIImprove", p => (unionWarFightAIImprove_Role, unionWarFightAIImprove_Castle) = Two(p.Numbers<float>(','))),
        ("leitai_RepeatCTime", p => leitai_RepeatCTime = p.Number<int>()),
        ("leitai_ChangeZoneBtnTime", ReadZoneTimes),
        ("bigmap_city_name", p => bigMapCastleNames = p.Needed.Split('|')),
        ("bigmap_city_order", ReadCityOrder),
        ("big_map_pve_zhanli", ReadPowerNumbers),
        ("PBAdd", p => PBTool.AddPb(p.Text)),
        ("change_name_cost", ReadRenameCost),
        ("rank_members_awards", p => (rankMembersAwardsToolId, rankMembersAwardsCount) = Two(p.Numbers<int>(','))),
        ("pipei_yinji", ReadSeasonHonors),
        ("leitai_open_time", p => _duelOpenTime = [.. (p.Text?.Split('|') ?? []).Select(Times)]),
        ("gold_challenge_opentime", p => _coinChallengeOpenArea = Times(p.Text)),
        ("gold_fly_speed", p => CoinFlyController.speeds = [.. p.Entries<float>('|')]),
        ("gold_pos", p => CoinFlyController.landings = [.. p.Entries<float>('|')]),
        ("gold_huxian_hight", p => CoinFlyController.rise = p.Number(.5f)),
        ("gold_save_time", p => CoinFlyComponent.rest = p.Number<float>()),
        ("gold_show", p => CoinFlyComponent.hop = Two(p.Numbers<float>(','))),
        ("jbs_tryout_hero_info", ReadTryoutHero),
        ("share_jiangli", p => (SHARE_REWARD_ITEM, SHARE_REWARD_VALUE) = Two(p.Numbers<int>(','))),
        ("share_zhanta", p => SHARE_ZHANTA = [.. p.Numbers<int>(',')]),
        ("kapaixuanze", ReadSynthesisPress),
        ("hecheng_id", ReadSynthesisItems),
        ("level_gold", ReadMedalGold),
        ("pve_guaji_time", ReadHookTime),
        ("object_build_weiwang_limit", p => MWTargetSystemContrller.AddUnlockRanks(p.Pairs('|'))),
        ("jubaopen_conf", p => cornucopiaStakes = [.. p.Entries<int>('|').Select(static entry => entry[1])]),
        ("jubaopen_biaoxian", p => cornucopiaWheels = [.. p.Entries<float>('|')]),
        ("jubaopen_zhanshi_conf", p => cornucopiaExamples = [.. p.Needed.Split('|').Select(Example)]),
        ("huodong_shareprize", p => shareLadder = [.. p.Entries<int>('|').Select(static step => (step[0], step[1], step[2]))]),
        ("choujiang_xiaohao", p => drawLotteryButtonInfos = [.. p.Needed.Split('|')]),
        ("group_wartime", ReadUnionWarHours),
        ("mianshang_max", p => AnyLimit = 1 - p.Number<float>()),
        ("jiansu_max", p => MinSpeedRate = 1 - p.Number<float>()),
        ("move_deadline", p => MovementRestrictionsComponent.SetSpecialDeadRestrictions(p.Needed)),
        ("hp_hide_time", p => HpSliderSystem.hideTime = p.Number<float>()),
        ("hp_down_speed", p =>
        {
            var (way, time) = Two(p.Numbers<float>(','));
            // The speed is distance over time, so 3,2 gives 1.5 for each unit of time.
            HpSliderSystem.hpDownSpeed = way / time;
        }),
        ("hit_jiange", p => AnimationComponent.hitTime = p.Number<float>()),
    ];

    /// <summary>
    /// Replaces gameConfig as a whole instead of changing the old table, so values of an earlier
    /// load don't remain in it.
    /// </summary>
    static void LoadParameters(Hashtable file)
    {
        // This throws before anything is assigned, so without the table the earlier gameConfig and
        // fields stay as they were.
        var rows = HashtableTool.ToList<Hashtable>(file["gamepara"]) ?? throw new InvalidDataException("The parameter file has no table gamepara.");
        var config = new Hashtable(rows.Count);
        // Setting by index lets the last row win when a key occurs twice, where Add would throw.
        // The key falls back to an empty string because a Hashtable accepts no null key, though it
        // does accept null values.
        foreach (var row in rows) config[row.GetVal("key", "")] = row.GetVal<string>("value");
        // Assigned only when complete, and before the fields are filled, so code that looks into
        // gameConfig during the steps below finds the new values.
        gameConfig = config;
        ParameterFields.Fill(config);
        // The loop follows forms and not the rows, so the order of rows in the file has no effect.
        // A key such as trophy_ticket, which also belongs to a marked field, is read here a second
        // time for its other field.
        foreach (var (key, read) in forms) new Parameter(config, key).Try(read);
    }

    /// <summary>
    /// An entry such as gem,3,x gives the name gem and the count 3, which stays text; parts after
    /// the second are ignored. An entry without a comma throws, with the entry as the message.
    /// </summary>
    static Hashtable Example(string entry) =>
        entry.Split(',') is [var name, var count, ..] ? new() { ["name"] = name, ["count"] = count } : throw new FormatException(entry);

    /// <summary>
    /// Takes the first two values and ignores the rest, so 5,10,20 gives 5 and 10. With fewer than
    /// two it throws before the caller assigns its pair, so neither target changes alone.
    /// </summary>
    static (T, T) Two<T>(T[] numbers) => numbers is [var first, var second, ..] ? (first, second) : throw new FormatException("two numbers belong here");

    /// <summary>Times of day such as 12:00-13:30.</summary>
    static List<TimeSpan> Times(string? text) => [.. ZMethodTool.Split(text, '-', default(DateTime)).Select(time => time.TimeOfDay)];
}
