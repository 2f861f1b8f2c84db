/*
 * Runs the hub's heartbeat and connection upkeep against a scripted server and checks what the
 * client makes of the answers: switched features, the live button, server time, the key countdown,
 * error reports and reconnects. The constructor connects and answers each "Heart" call with the
 * table in the heart field. A test fills that table, starts the heart and then uses Run to let
 * simulated seconds pass before it looks at the result. Tests that only switch features go through
 * Beat, which does these steps in one call.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class VServerTests : HubTest
{
    /// <summary>
    /// The answering lambda reads this field at the time of each call, so a test changes the next
    /// answer by assigning a new table and need not set Server.Answer again.
    /// </summary>
    Hashtable heart = [];

    public VServerTests()
    {
        Connect();
        Server.Answer = (method, _) => method == "Heart" ? (0, heart) : (0, null);
    }

    /// <summary>
    /// The second start must replace the first timer. Beats are due at 0, then at 10, 40 and 70
    /// seconds, which makes 4 within 71 seconds. Ignoring the second start would give 3 (0, 30,
    /// 60), and two timers side by side would give 6.
    /// </summary>
    [Fact]
    public void The_heart_beats_every_half_minute_until_it_is_stopped()
    {
        Hub.StartHeart();
        Run(10);
        Hub.StartHeart();
        Run(61);
        Assert.Equal(4, Server.Came.Count(method => method == "Heart"));
        Hub.StopHeart();
        Run(60);
        Assert.Equal(4, Server.Came.Count(method => method == "Heart"));
    }

    /// <summary>
    /// A feature is off when its channel list names this client's channel, here 23. In the first
    /// beat only entry 3 does, so only isAddGroup is expected to be false, and an empty list closes
    /// nothing. Later the same closing beat comes twice but the red dots are flushed once, because
    /// only a change may flush them.
    /// </summary>
    [Fact]
    public void Features_are_switched_for_this_channel_only()
    {
        var flushed = 0;
        void Count() => flushed++;
        JRedPointTools.AddListenter(Count);
        Beat((1, ""), (3, "22,23"), (6, "22"), (13, ""), (0, ""), (15, ""));
        Assert.Equal((true, false, true, 0), (Player.isShare, Player.isAddGroup, Player.isKeFu, flushed));
        Assert.True(Player.ActivityIsOn(SystemType.分享有礼活动));
        Beat((13, "23"));
        Beat((13, "23"));
        // The listeners are shared by the whole process, so this one is taken off before the test
        // ends. Removal works with the method name because delegates of the same method and target
        // are equal.
        JRedPointTools.RemoveListenter(Count);
        Assert.Equal((false, 1), (Player.ActivityIsOn(SystemType.分享有礼活动), flushed));
    }

    [Fact]
    public void Live_fights_show_and_hide_their_button()
    {
        GamePara.gameConfig = new() { ["live_url"] = "http://localhost/live" };
        var main = new SceneObject("main").Add<MainWidget>();
        // Button and badge start hidden, so finding them active afterwards can only be the work of
        // the beat.
        main.btn_openLive = new SceneObject("live", main.Object) { Active = false };
        main.img_isShowTVRedTip = new SceneObject("badge", main.Object) { Active = false };
        Beat((2, ""));
        Assert.Equal((true, true, true), (main.btn_openLive.Active, main.img_isShowTVRedTip.Active, Player.isShowTVRedTip));
        Beat((2, "23"));
        Assert.Equal((false, false), (main.btn_openLive.Active, Player.isShowTV));
    }

    [Fact]
    public void The_server_time_counts_from_the_heartbeat()
    {
        // The malformed feature list shares the answer with a good timestamp and must not keep the
        // time from being taken over.
        heart = new Hashtable { ["timestamp"] = Device.Clock.GetUtcNow().AddHours(5).ToUnixTimeSeconds(), ["all_close_tb"] = "nonsense" };
        Hub.StartHeart();
        Run(0.1);
        Assert.Equal(GamePara.TimeStampToTime((long)heart["timestamp"]!), GamePara.GetServerTime());
    }

    /// <summary>
    /// The offset is in minutes and moves only the server's wall time: with 840, noon UTC reads
    /// 02:00 of the next day. The tick stays plain Unix seconds, and OnTheWall turns server time
    /// into the player's local time.
    /// </summary>
    [Theory]
    [InlineData(-8 * 60)]
    [InlineData(14 * 60)]
    public void Days_are_the_servers_and_hours_to_read_the_players(int minutes)
    {
        var now = Device.Clock.GetUtcNow();
        heart = new Hashtable { ["timestamp"] = now.ToUnixTimeSeconds(), ["utc_offset"] = minutes };
        Hub.StartHeart();
        Run(0.1);
        Assert.Equal(now.UtcDateTime.AddMinutes(minutes), GamePara.GetServerTime());
        Assert.Equal((now.ToUnixTimeSeconds(), now.LocalDateTime), (GamePara.GetServerTimeTick(), Device.OnTheWall(GamePara.GetServerTime())));
        GamePara._coinChallengeOpenArea = [GamePara.GetServerTimeOfDay(), GamePara.GetServerTimeOfDay()];
        Assert.Equal($"{now.LocalDateTime:HH:mm}-{now.LocalDateTime:HH:mm}", GamePara.CoinChallengeHours);
        // An unset time must come back unchanged, since moving DateTime.MinValue backwards by an
        // offset would throw.
        Assert.Equal(default, Device.OnTheWall(default));
    }

    [Fact]
    public void The_next_key_comes_in_time_whatever_this_devices_clock_shows()
    {
        GamePara.gameConfig = new() { ["max_key_num"] = 10 };
        // The server is 18,000 seconds ahead of the device. With 9 of 10 keys and 600 seconds
        // left, a countdown that mixed the two clocks would miss the range by hours, while the
        // range itself allows for the half second run and for rounding.
        heart = new Hashtable { ["timestamp"] = Device.Clock.GetUtcNow().AddHours(5).ToUnixTimeSeconds() };
        var user = new Hashtable(heart) { ["id"] = 7, ["unlock_key"] = 9, ["left_key_time"] = 600 };
        Server.Answer = (method, _) => method switch
        {
            "MLogin" => (0, user),
            "Heart" => (0, heart),
            _ => null,
        };
        Hub.LoginLogic(isCreate: false);
        Run(.5);
        Assert.InRange(Player.keyLeftTime, 590, 602);
    }

    [Fact]
    public void A_user_centre_that_does_not_answer_is_reported()
    {
        // Nothing is expected to listen on this local port, so the request fails without any
        // outside service.
        Settings.Set("user_centre", "http://127.0.0.1:1");
        List<string> events = [];
        void Keep(string name, IReadOnlyDictionary<string, object> properties) => events.Add($"{name} {properties["code"]} {properties["mycode"]}");
        ZLog.Event += Keep;
        Hub.StartThirdHeart();
        Until(() => events.Count > 0, "the report");
        ZLog.Event -= Keep;
        Assert.Equal(["api_report_heartbeat -1 0"], events);
        Assert.Equal(["调用用户系统心跳结果超时"], Toasts);
        Assert.Single(Errors, error => error.StartsWith("发送心跳失败", StringComparison.Ordinal));
    }

    /// <summary>
    /// What counts is the time without a frame, not the time without focus. A gap of 2 seconds is
    /// tolerated and one of 4 closes both transports, but 4 seconds with a frame in each leave gaps
    /// of just 1 second.
    /// </summary>
    [Theory]
    [InlineData(2, false, 0)]
    [InlineData(4, false, 2)]
    [InlineData(4, true, 0)]
    public void Coming_back_to_a_game_that_stood_still_closes_the_transports(int seconds, bool runs, int closed)
    {
        var time = new VirtualTime();
        time.Advance(1000000);
        new SceneObject("check").Add<CheckConnect>().clock = time;
        Hub.fightServer.Connect2("fight", 1, -1);
        Run(0.1);
        App.SetFocus(false);
        for (var i = 0; i < seconds; i++)
        {
            time.Advance(1000);
            if (runs) Frame(0);
        }
        App.SetFocus(true);
        Assert.Equal(closed, new[] { Manager, Hub.fightServer }.Count(manager => manager.client.closed));
        // Closing is only half of the behaviour: within 5 seconds the main connection must be open
        // again.
        Run(5);
        Assert.False(Manager.client.closed);
    }

    [Fact]
    public void The_delay_is_shown_while_logged_in()
    {
        var home = new SceneObject("delay");
        var label = new SceneObject("label", home).Add<RichText>();
        home.Add<DelayText>().delay = label;
        Run(2);
        Assert.False(label.Object.Active);
        Assert.DoesNotContain("Test", Server.Came);
        Player.isShowNetDelay = true;
        Run(2);
        Assert.EndsWith("ms2", label.Text);
        Hub.fightServer.Connect2("fight", 1, -1);
        Run(3);
        Assert.EndsWith("ms1", label.Text);
        home.Active = false;
        // Earlier "Test" calls are dropped here, so that the last check sees only what is sent
        // while the object is inactive.
        Server.Came.Clear();
        Run(3);
        Assert.DoesNotContain("Test", Server.Came);
    }

    /// <summary>
    /// Starting the heart again sends a beat at once instead of after half a minute, so a short run
    /// is enough for the answer to be applied.
    /// </summary>
    void Beat(params (int Id, string Channels)[] features)
    {
        heart = new Hashtable { ["timestamp"] = 0,
            ["all_close_tb"] = features.Select(f => (object)new Hashtable { ["id"] = f.Id, ["channels"] = f.Channels }).ToArray() };
        Hub.StartHeart();
        Run(0.1);
    }
}
