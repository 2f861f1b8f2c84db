/*
 * Writes the player's record and the config tables into the labels, badges and bars of the home
 * screen. Open calls ShowTexts once a user record exists, and ShowTexts hands the parts out to the
 * smaller methods. Exploration may not be loaded by then, so a routine fetches it and shows that
 * part again. The fields of the screen are nullable and written through "?.", so a layout that
 * lacks one just skips it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What the home screen says: names from the tables, numbers from the player's record.</summary>
public sealed partial class MainWidget
{
    /// <summary>
    /// NameWidth is the limit for the player's name; from MostHooked on, a count is written as
    /// "999+".
    /// </summary>
    const int NameWidth = 12, MostHooked = 1000;
    const string Silence = "当前世界一片静悄悄..";

    public Label? text_playerName, text_title, text_talk, worldMessage;

    // The rank: the season, the cups, and how far it is to the next step.
    public Label? text_season, text_nowCup, text_cups;
    public Slider? cups;

    // The exploration, and what heroes brought home meanwhile: coins and experience.
    public Label? text_chapter, text_explored, text_b, text_c;
    public Slider? progress;
    public SceneObject? mainHangUp;

    /// <summary>The fights that still give something today.</summary>
    public Label? text_awardTimes;
    public SceneObject? awardTimes;

    /// <summary>What the coin building has ready.</summary>
    public SceneObject? awardCoin;
    public Label? text_awardCoin;

    // How many tasks and friends wait.
    public SceneObject? img_dailyTip, img_friendIconRedTip;

    public TriggerPackageBut? triggerPackageBut;

    /// <summary>Ways to systems that don't open them by name.</summary>
    public UiRect? fightBut, bindingPhoneBut;

    void ShowTexts(ZUserData player)
    {
        NameEntries();
        foreach (var building in Object.FindAllBelow<BuildingInfo>()) building.Show(player);
        task?.Load();
        triggerPackageBut?.Load(player);
        ShowCount(awardCoin, text_awardCoin, Produced(player, MainSystemType.Coin));
        ShowBadge(img_dailyTip, player.GetDailyTaskRedPointCount());
        ShowBadge(img_friendIconRedTip, player.applyFriends?.Count ?? 0);
        ShowPlayer(player);
        ShowRank(player.GetUserField(UserDataFieldType.当前威望));
        ShowExploration(player.exploreTiLi);
        // Without a record the line above has drawn 0% and hidden mainHangUp; the routine replaces
        // that when the answer is there.
        if (player.exploreTiLi is null) StartRoutine(FetchExploration(player));
        worldMessage?.Text = MainTalkServer.instance?.talkMsgCache.LastOrDefault() is { } latest
            ? $"<color=#39EECE>{latest.userInfo.GetVal("name", "")}</color>:{latest.message}"
            : Silence;
    }

    void NameEntries()
    {
        // A button tells its system by the SystemType constant of its click call. Inactive buttons
        // are searched too, so an entry that appears later already has its name.
        foreach (var button in Object.FindAllBelow<Button>(inactiveToo: true))
            foreach (var call in button.OnClick?.Calls ?? [])
                if (call.Constant is SystemType system) Name(button.Object, system);
        Name(fightBut?.Object, SystemType.对战);
        Name(bindingPhoneBut?.Object, SystemType.绑定手机);

        static void Name(SceneObject? entry, SystemType system) =>
            (entry?.Child("label") ?? entry?.Child("contents/label"))?.Get<Label>()?.Text = GamePara.funcUnlockConfig[(int)system].GetVal("name", "");
    }

    void ShowPlayer(ZUserData player)
    {
        var record = player.GetUser();
        text_playerName?.Text = record.GetVal("name", "").Limit(NameWidth);
        text_title?.Text = GamePara.GetTitle(record.GetVal("title", 0));
        var skin = GamePara.roleSkins.GetValueOrDefault(player.GetHeroWearSkin(player.CurrentFormationId));
        // Only the part before the first '|' is spoken. With no text, the label's parent is hidden
        // along with it.
        text_talk?.Text = skin.GetVal("dialogue", "").Split('|')[0];
        text_talk?.Object.Parent?.Active = text_talk.Text.Length > 0;

        // How many were given today, and the most.
        var given = ZMethodTool.Split(record.GetVal<string>("user_get_dayprize_num"), ',', 0);
        // "1,3" means one taken of three, so 2 is shown. With "3,3", or fewer than two numbers,
        // the mark is hidden and its label left alone.
        awardTimes?.Active = given is [var taken, var most, ..] && taken < most;
        if (awardTimes is { Active: true }) text_awardTimes?.Text = (given[1] - given[0]).ToString();
    }

    void ShowRank(int points)
    {
        // The goal is the first step in table order above the points, so the table has to ascend.
        // With steps at 100 and 200, 150 points give "150/200" and a bar of .75. Past the last
        // step the goal is the points themselves and the bar is full; the check for 0 below avoids
        // dividing by zero.
        var next = GamePara.duanweiboxprize.Select(static step => step.GetVal("weiwang", 0)).FirstOrDefault(step => step > points, points);
        text_season?.Text = "S" + GamePara.GetCurrentSeasonNum();
        text_nowCup?.Text = points.ToString();
        text_cups?.Text = $"{points}/{next}";
        cups?.Part = next == 0 ? 0 : (float)points / next;
    }

    IEnumerator FetchExploration(ZUserData player)
    {
        yield return player.GetExploreTiLi();
        ShowExploration(player.exploreTiLi);
        // FlushCoinAndGem leaves the stamina out while exploreTiLi is null, so it has to run again
        // after the fetch.
        FlushCoinAndGem();
    }

    static void ShowBadge(SceneObject? badge, int count) => ShowCount(badge, badge?.Child("count")?.Get<Label>(), count);

    static void ShowCount(SceneObject? home, Label? label, int count)
    {
        home?.Active = count > 0;
        label?.Text = count.ToString();
    }

    /// <summary>So many at a time, every so many minutes, up to what the building holds.</summary>
    static int Produced(ZUserData player, MainSystemType building)
    {
        var record = player.GetTargetSystemDataByType(building);
        var row = GamePara.GetMainSystem_HtData(building, record.GetVal("level", 0));
        var start = record.GetVal("start_time", 0L);
        // The row for the building's level holds the amount and the minutes; minutes of 0 are
        // turned away here, before the division. With "5,10" and a limit of 40, 35 minutes make 3
        // full rounds and 15 pieces, while 100 minutes make 50, cut to 40. A start that lies ahead
        // of the server's time gives 0.
        if (start == 0 || ZMethodTool.Split(row.GetVal<string>("hold_on_prize"), ',', 0) is not [var count, > 0 and var minutes, ..]) return 0;
        var times = (int)((GamePara.GetServerTime() - GamePara.TimeStampToTime(start)).TotalMinutes / minutes);
        return Math.Clamp(times * count, 0, row.GetVal("limit_num", 0));
    }

    void ShowExploration(Hashtable? record)
    {
        // This is a fraction: .375 fills the bar to that part and reads "37.5%". A null record
        // counts as 0 on map 1.
        var explored = record.GetVal("unlock_num", 0f);
        text_chapter?.Text = $"第{GamePara.pve_map_name[record.GetVal("map_id", 1) + "_1"].GetVal("chapter", "")}章";
        text_explored?.Text = $"{explored * 100:0.##}%";
        progress?.Part = explored;
        mainHangUp?.Active = record is not null;
        if (record is null) return;

        var start = record.GetVal("start_hold_on_time", 0L);
        // The time is capped before it is cut into whole rounds: with 60 seconds a round, 150
        // seconds pay twice. A start or a round length of 0 pays nothing.
        var seconds = start == 0 ? 0 : Math.Clamp((GamePara.GetServerTime() - GamePara.TimeStampToTime(start)).TotalSeconds, 0, GamePara.onHookUpRewardSecondMax);
        var times = GamePara.onHookUpRewardSecond == 0 ? 0 : (int)seconds / GamePara.onHookUpRewardSecond;
        var prizes = GamePara.GetMainWidgetShowOnHookReward();
        text_b?.Text = Hooked(PrizeType.coin);
        text_c?.Text = Hooked(PrizeType.exp_goods);

        string Hooked(PrizeType type) =>
            (int)(prizes.Find(prize => Prize.GetTypeById(prize.id) == type).count * times) is var count && count < MostHooked ? count.ToString() : "999+";
    }
}
