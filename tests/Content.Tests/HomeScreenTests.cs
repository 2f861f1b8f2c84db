/*
 * Loads the home scene with the project's content and a player, then checks its entrance, texts,
 * marquee, speech bar, hero and buttons. The player object is made before the scene loads and
 * marked to survive the change. The constructor runs a single frame only, so a test can still see
 * the screen on its way in and must run the world itself to get past that. Dispose resets the
 * world before closing the assets.
 */
using System.Collections;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

public sealed class HomeScreenTests : WorldTest
{
    public override void Dispose()
    {
        base.Dispose();
        World.Reset();
        Assets.CloseAll();
    }

    public HomeScreenTests()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        ZUITool.Create();
        // As the launcher leaves it.
        new SceneObject("player").Add<ZUserData>().Object.SurviveScenes();
        Scenes.Load("mainScene");
        World.RunFrame(.02);
    }

    [Fact]
    public void The_home_screen_comes_in_and_lives_without_making_garbage()
    {
        var left = MainWidget.instance!.Object.Child("leftLayoutGroup")!.Rect;
        Assert.True(left.AnchoredPosition.X < -50);

        World.RunFor(3);
        Assert.Equal(0, left.AnchoredPosition.X, .01);
        Assert.Empty(Errors);

        // The quietest of several seconds: a speech bubble may come up in one, but what allocates every frame does so in all.
        var least = Enumerable.Range(0, 5).Min(static _ =>
        {
            // Counts this thread's allocations only, so work on other threads doesn't disturb the
            // figure.
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.RunFor(1);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.InRange(least, 0, 1000);
    }

    [Fact]
    public void Names_come_from_the_tables_and_numbers_from_the_player()
    {
        var player = ZUserData.instance!;
        // These three arrays belong together by index: a row, the label that shows it and the
        // column it is read from.
        var rows = (Hashtable[])[player.GetSystemUnlockInfo(SystemType.关卡), GamePara.main_coinHts[8], GamePara.titles[5003]];
        var texts = (string[])["levelBut/contents/label", "area-coin/showInfo/buildName", "img_playerTitleBg/title"];
        var columns = (string[])["name", "name", "title"];
        var before = rows.Zip(columns, (row, column) => row[column]).ToArray();
        try
        {
            // Made-up names prove that the labels read the tables and not text stored in the
            // scene. The rows are shared by all tests, hence the restoring in finally.
            for (var i = 0; i < rows.Length; i++) rows[i][columns[i]] = "新" + i;
            // Level 8 matches the row main_coinHts[8] renamed above; another level would show
            // another name.
            player.GetTargetSystemDataByType(MainSystemType.Coin)!["level"] = 8;
            player.SetUser(new(player.GetUser()) { ["title"] = 5003, ["weiwang"] = 90 });
            // Opening the widget again makes it read the changed player and tables.
            MainWidget.instance!.Open();
            Assert.Equal(["新0", "新1", "新2"], texts.Select(Shown));
            Assert.Equal(["Lv.8", "90", "90/130"], ((string[])["area-coin/showInfo/buildLevel", "rank-card/text_nowCup", "cups/label"]).Select(Shown));
        }
        finally
        {
            for (var i = 0; i < rows.Length; i++) rows[i][columns[i]] = before[i];
        }

        // The leading slash makes the path match whole names only, and Single fails if no label or
        // more than one fits.
        static string Shown(string path) => World.FindAll<Label>().Single(label => label.Object.Path.EndsWith('/' + path, StringComparison.Ordinal)).Text;
    }

    [Fact]
    public void The_marquee_plays_what_is_meant_for_this_client_and_drops_what_was_withdrawn()
    {
        var now = GamePara.GetServerTimeTick();
        Hashtable Notice(int id, string version, long end) => new()
        {
            ["id"] = id, ["content"] = "公告" + id, ["version"] = version, ["endtime"] = end, ["channel_ids"] = new List<string> { VServer.GetAppChannelId() },
        };
        // The first notice is for another version and the second has already ended, so only the
        // third may play.
        Hashtable[] notices = [Notice(1, "0.0", now + 99), Notice(2, Device.Version, now - 1), Notice(3, Device.Version, now + 99)];
        MarqueeDialog.SetNoticeData(new() { ["notice"] = notices.ToList() });
        World.RunFor(2);
        var marquee = MarqueeDialog.current!;
        Assert.Equal(("公告3", 1), (marquee.noticeLabel.Text, marquee.canvasGroup.Alpha));
        Assert.InRange(marquee.noticeLabel.Object.Rect.AnchoredPosition.X, -250, -230);

        // Without a notice entry the running message counts as withdrawn and must fade out.
        MarqueeDialog.SetNoticeData([]);
        World.RunFor(2);
        Assert.Equal(0, marquee.canvasGroup.Alpha);
    }

    [Fact]
    public void The_speech_bar_types_waits_for_its_click_and_goes()
    {
        var bar = ZUITool.instance!.Open<SpeakBar>()!;
        // The first line waits for a click, which its last argument asks for: it still stands
        // after three seconds. The second goes by itself, and the bar closes after it. [player] is
        // replaced by the player's name in both the name and the text.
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
    public void The_hero_looks_at_the_pointer()
    {
        var head = World.Find<LookAtPointer>()!.Get<Skeleton>()!.Bone("head")!;
        // The pointer goes to one corner and then to the opposite one; the head must turn to
        // either side by at least 1 and at most 7.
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
        // These two are known to have no click handler; a button without one that isn't listed
        // here fails the test by name.
        string[] silent = ["awardTimes", "triggerPackageBut"];
        var dead = MainWidget.instance!.Object.FindAllBelow<Button>().Where(static button => button.OnClick is null).Select(button => button.Name).Except(silent);
        Assert.Empty(dead);
    }
}
