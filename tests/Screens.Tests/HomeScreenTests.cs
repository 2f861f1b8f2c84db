/*
 * Tests the home screen and what appears on it: names and numbers, the marquee, picture notices,
 * idle rewards, the chat preview, the speech bar, the settings and the hero. The constructor
 * brings up a logged-in sample player and loads the home scene, so each test starts one frame
 * after the screen has appeared. The tests then feed data to the game's static entry points, run
 * the world and read the labels. Notices and rewards are timed against the server's clock, so
 * their times are given relative to now.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class HomeScreenTests : ContentTest
{
    /// <summary>
    /// The order matters: the UI root and the way to enter a player must be there before the home
    /// scene loads, and the player's data must be on an object that survives that load. LEVEL_NAME
    /// is set in the same step, as the loading screen goes by it later.
    /// </summary>
    public HomeScreenTests()
    {
        ZUITool.Create();
        MainUIManager.enterPlayer = static () => SamplePlayer.Enter();
        // As the launcher leaves it.
        new SceneObject("player").Add<ZUserData>().Object.SurviveScenes();
        Scenes.Load(LoadingWidget.LEVEL_NAME = LoadingWidget.HomeScene);
        World.RunFrame(.02);
    }

    /// <summary>
    /// One frame in, the left column is still outside its place. It has to slide to 0 within three
    /// seconds.
    /// </summary>
    [Fact]
    public void The_home_screen_comes_in_and_lives_without_making_garbage()
    {
        var left = MainWidget.instance!.Object.Child("leftLayoutGroup")!.Rect;
        Assert.True(left.AnchoredPosition.X < -50);

        World.RunFor(3);
        Assert.Equal(0, left.AnchoredPosition.X, .01);
        Assert.Empty(Errors);

        // A speech bubble may come up in one second, but what allocates every frame does so in all.
        Assert.InRange(GarbageOf(static () => World.RunFor(1)), 0, 1000);
    }

    /// <summary>
    /// Puts marked names into the table rows, so that a label which shows them can't have its text
    /// from anywhere else. The rows match the player set up below: coin building at level 8 and
    /// title 5003.
    /// </summary>
    [Fact]
    public void Names_come_from_the_tables_and_numbers_from_the_player()
    {
        var player = ZUserData.instance!;
        var rows = (Hashtable[])[player.GetSystemUnlockInfo(SystemType.关卡), GamePara.main_coinHts[8], GamePara.titles[5003]];
        var texts = (string[])["levelBut/contents/label", "area-coin/showInfo/buildName", "img_playerTitleBg/title"];
        var columns = (string[])["name", "name", "title"];
        // ToArray reads the old names now. Without it they would be read in the finally block,
        // after they had been overwritten.
        var before = rows.Zip(columns, (row, column) => row[column]).ToArray();
        try
        {
            for (var i = 0; i < rows.Length; i++) rows[i][columns[i]] = "新" + i;
            player.GetTargetSystemDataByType(MainSystemType.Coin)!["level"] = 8;
            player.SetUser(new(player.GetUser()) { ["title"] = 5003, ["weiwang"] = 90 });
            MainWidget.instance!.Open();
            Assert.Equal(["新0", "新1", "新2"], texts.Select(Shown));
            Assert.Equal(["Lv.8", "90", "90/130"], ((string[])["area-coin/showInfo/buildLevel", "rank-card/text_nowCup", "cups/label"]).Select(Shown));
        }
        finally
        {
            for (var i = 0; i < rows.Length; i++) rows[i][columns[i]] = before[i];
        }

        // Single makes the test fail if a path fits no label or more than one.
        static string Shown(string path) => World.FindAll<Label>().Single(label => label.Object.Path.EndsWith('/' + path, StringComparison.Ordinal)).Text;
    }

    /// <summary>
    /// The widget is asked for while the loading screen is up. It must not appear, and loading must
    /// still reach the home scene.
    /// </summary>
    [Fact]
    public void A_screen_that_would_open_late_leaves_the_loading_screen_alone()
    {
        Scenes.Load(LoadingManager.Scene);
        Until(static () => LoadingWidget.instance is not null);
        ZUITool.instance!.OpenWidget<PlayModeWidget>();
        World.RunFrame(.02);
        Assert.Equal((true, null), (LoadingWidget.instance is not null, PlayModeWidget.instance));
        Until(static () => Scenes.Active == LoadingWidget.HomeScene);
    }

    /// <summary>
    /// Of the first three notices only 3 passes: 1 is for another version and 2 ended a second ago.
    /// Sending 3 again with 4 adds just 4, and data without a notice list empties the marquee,
    /// which then fades out.
    /// </summary>
    [Fact]
    public void The_marquee_plays_what_is_meant_for_this_client_adds_new_notices_and_drops_withdrawn_ones()
    {
        var now = GamePara.GetServerTimeTick();
        Hashtable Notice(int id, string version, long end) => new()
        {
            ["id"] = id, ["content"] = "公告" + id, ["version"] = version, ["endtime"] = end, ["channel_ids"] = new List<string> { VServer.GetAppChannelId() },
        };
        Hashtable[] notices = [Notice(1, "0.0", now + 99), Notice(2, Device.Version, now - 1), Notice(3, Device.Version, now + 99)];
        MarqueeDialog.SetNoticeData(new() { ["notice"] = notices.ToList() });
        World.RunFor(2);
        var marquee = MarqueeDialog.current!;
        Assert.Equal(("公告3", 1), (marquee.noticeLabel.Text, marquee.canvasGroup.Alpha));
        // The range catches the text on its way, so it depends on the two seconds run above.
        Assert.InRange(marquee.noticeLabel.Object.Rect.AnchoredPosition.X, -250, -230);
        marquee.ShowWhole();
        var whole = World.Find<GameNotice>()!;
        Assert.Equal("公告3", whole.content.Text);
        whole.Close();

        MarqueeDialog.SetNoticeData(new() { ["notice"] = notices.Append(Notice(4, Device.Version, now + 99)).ToList() });
        Assert.Equal(["公告3", "公告4"], MarqueeDialog.NOTICES.Select(static notice => notice["content"]));

        MarqueeDialog.SetNoticeData([]);
        World.RunFor(2);
        Assert.Equal(0, marquee.canvasGroup.Alpha);
    }

    /// <summary>
    /// Only the notice that has a picture and began an hour ago is due, as one has no picture
    /// address and one starts in an hour. Its picture can't be loaded, so the address shows up in
    /// errTip and tells which notice came.
    /// </summary>
    [Fact]
    public void Picture_notices_that_came_before_the_screen_show_once_and_only_in_their_time()
    {
        var now = GamePara.GetServerTime();
        Hashtable Notice(string url, int fromHours) => new() { ["image_url"] = url, ["starttime"] = now.AddHours(fromHours), ["endtime"] = now.AddHours(2) };
        MainWidget.instance!.Close();
        GameNoticeListDialog.SetGameNoticeInfo([Notice("http://127.0.0.1:1/later", 1), Notice("", -1), Notice("http://127.0.0.1:1/due", -1)]);
        Until(static () => GameNoticeListDialog.GAME_NOTICE_INFO.Count > 0);
        var dialog = ComeHome()!;
        Assert.EndsWith("/due", dialog.errTip.Text);
        dialog.Close();
        World.RunFrame(.02);
        Assert.False(dialog.IsLive());
        // Coming home a second time must bring no dialog, since the notice has been shown.
        MainWidget.instance!.Close();
        Assert.Null(ComeHome());

        static GameNoticeListDialog? ComeHome()
        {
            ZUITool.instance!.SkipWidget(SystemType.主界面);
            World.RunFor(2);
            return World.Find<GameNoticeListDialog>();
        }
    }

    /// <summary>
    /// The reward is 1.5 a step and its total is cut to a whole number: 6 steps and 9 seconds give
    /// 9, and 7 steps give 10, not 10.5. A start in the future gives 0, and time beyond the maximum
    /// adds nothing.
    /// </summary>
    [Fact]
    public void Idle_rewards_count_up_by_whole_steps_until_the_time_is_full()
    {
        var item = MainWidget.instance!.mainHangUp!.hangUpAwardItems[0];
        item.Object.Parent!.Active = true;
        var (step, most) = (GamePara.onHookUpRewardSecond, GamePara.onHookUpRewardSecondMax);
        // Both values are integers, so most / step is the number of whole steps that fit.
        Assert.Equal(["0", "9", "10", $"{(int)(most / step * 1.5)}"], ((int[])[-step, 6 * step + 9, 7 * step, 9 * most]).Select(Shown));

        string Shown(int secondsAway)
        {
            item.Load(1000100, 1.5f, GamePara.GetServerTimeTick() - secondsAway);
            return item.awardCount.Text;
        }
    }

    /// <summary>
    /// A coded text shows as an emoji's name in brackets, or as the bare number for -1. User 7 is
    /// blocked, so the preview keeps to a line that this test didn't send.
    /// </summary>
    [Theory]
    [InlineData("你好", 2, "安</color>:你好")]
    [InlineData("01101000100010001100010101100000nn3", 2, ":[大壮-可怜]")]
    [InlineData("01101000100010001100010101100000nn-1", 2, ":[-1]")]
    [InlineData("你好", 7, "别迟到！")]
    public void The_chat_preview_names_emojis_and_skips_blocked_players(string text, int sender, string ending)
    {
        ZUserData.instance!.blackFriendId.Add(7);
        MainTalkServer.instance!.ReceiveChat(new() { ["user_info"] = new Hashtable { ["name"] = "安", ["user_id"] = sender }, ["chat"] = text }, false);
        MainWidget.instance!.GetMessage();
        Assert.EndsWith(ending, MainWidget.instance.worldMessage!.Text);
    }

    /// <summary>
    /// The first line is still there after three seconds and gives way only to the click. The
    /// second needs none and closes the bar. The mark [player] is replaced in the name as well as
    /// in the text.
    /// </summary>
    [Fact]
    public void The_speech_bar_types_waits_for_its_click_and_goes()
    {
        var bar = ZUITool.instance!.Open<SpeakBar>()!;
        bar.Load([new(100001, 0, 0, "[player]", "你好，[player]", 0, true), new(0, 0, 100005, "青叶", "走吧", 7, false)]);
        World.RunFor(3);
        Assert.Equal(("小石匠阿布", "你好，小石匠阿布"), (bar.nameLabel.Text, bar.contentLabel.Text));
        bar.Click();
        World.RunFor(.5);
        Assert.Equal("青叶", bar.nameLabel.Text);
        World.RunFor(1);
        Assert.False(bar.IsLive());
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_graphics_level_is_chosen_in_the_settings_and_stays()
    {
        DeviceHelper.SetDeviceLevel((int)DeviceLevel.Hight);
        ZUITool.instance!.Open<Setting>();
        World.RunFor(.5);
        var choice = World.Find<DeviceLevelChoice>()!;
        Assert.Equal((true, false), (choice.hight.seleceBg.Enabled, choice.low.seleceBg.Enabled));
        choice.low.button.Click();
        Assert.Equal((false, true), (choice.hight.seleceBg.Enabled, choice.low.seleceBg.Enabled));
        Assert.Equal((int)DeviceLevel.Low, DeviceHelper.GetDeviceLevel());

        // With the level back at Unknow, Low can only come from what CreateDeviceData finds, which
        // shows that the click was remembered.
        DeviceHelper.SetDeviceLevel((int)DeviceLevel.Unknow);
        DeviceHelper.CreateDeviceData();
        Assert.Equal((int)DeviceLevel.Low, DeviceHelper.GetDeviceLevel());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The head turns gradually, so each look gets two seconds. Opposite corners must give opposite
    /// signs, within 7 either way.
    /// </summary>
    [Fact]
    public void The_hero_looks_at_the_pointer()
    {
        var head = World.Find<LookAtPointer>()!.Object.FindBelow<Skeleton>()!.Bone("head")!;
        Pointer.Report(new(PointerEventKind.Drag, new(5, 5)));
        World.RunFor(2);
        Assert.InRange(head.Turn, -7, -1);
        Pointer.Report(new(PointerEventKind.Drag, new(1300, 740)));
        World.RunFor(2);
        Assert.InRange(head.Turn, 1, 7);
    }

    [Fact]
    public void Every_button_answers()
    {
        // These buttons may lack a handler. They are excused by name, so another button of the
        // same name would be passed over too.
        string[] silent = ["awardTimes", "triggerPackageBut", "boxKeyBg", "next"];
        var dead = MainWidget.instance!.Object.FindAllBelow<Button>().Where(static button => button.OnClick is null)
            .Select(button => button.Name).Except(silent);
        Assert.Empty(dead);
    }
}
