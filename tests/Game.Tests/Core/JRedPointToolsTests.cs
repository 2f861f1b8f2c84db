/*
 * Checks the red dots that JRedPointTools keeps for each player. The constructor registers a
 * listener that counts notices in told and logs player 7 in; Login can then switch players or log
 * the same one in again. Whether a dot shows depends on its stored value and on the unlocked
 * systems, and for some dots also on activities, opening times or the day. The player data, the
 * activity tables and the server's clock are shared state that the tests change directly.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class JRedPointToolsTests : WorldTest
{
    const RedPointModuleType Castle = RedPointModuleType.战塔界面红点;

    readonly ZUserData player;
    int told;

    public JRedPointToolsTests()
    {
        player = new SceneObject("player").Add<ZUserData>();
        (GamePara.activityDataDictionary, GamePara._duelOpenTime) = ([], []);
        JRedPointTools.AddListenter(() => told++);
        Login(7);
    }

    void Login(int id)
    {
        // Cleared so that the dots are set up anew for this player. The user must be set before
        // the setup, and told goes back to 0 last so that notices from the login itself don't
        // count.
        JRedPointTools.isInitRedPoint = false;
        player.SetUser(new Hashtable { ["id"] = id, ["createtime"] = Device.Now.Date });
        JRedPointTools.InitJRedPointTools();
        told = 0;
    }

    void Unlock(SystemType system) => player.systemUnlockDatas[system] = new Hashtable { ["isUnlock"] = true };

    /// <summary>
    /// The start day tells one round of an activity from the next. The activity runs until the day
    /// after tomorrow, so with a start in the past it is open now.
    /// </summary>
    static ActivityData Activity(int from) => new(new Hashtable
    {
        ["system_id"] = (int)SystemType.活跃活动,
        ["isuseful"] = 1,
        ["showtime"] = Device.Now.Date.AddDays(from),
        ["endtime"] = Device.Now.Date.AddDays(2),
    });

    [Fact]
    public void A_dot_shows_only_where_its_system_is_unlocked()
    {
        // While the system is locked the dot reads false, so each of the two calls tells the
        // listeners. The value is kept nevertheless and shows once the system is unlocked.
        JRedPointTools.SetRedPointModule(Castle, true);
        JRedPointTools.SetRedPointModule(Castle, true);
        Assert.False(JRedPointTools.GetRedPointModule(Castle));
        Assert.Equal(2, told);
        Unlock(SystemType.战塔);
        Assert.True(JRedPointTools.GetRedPointModule(Castle));
        // The dot already shows, so setting it again tells nobody. SetCountRedPointModule does
        // tell, even without a change.
        JRedPointTools.SetRedPointModule(Castle, true);
        Assert.Equal(2, told);
        JRedPointTools.SetCountRedPointModule(Castle, true);
        Assert.Equal(3, told);
    }

    [Fact]
    public void Dots_belong_to_the_player_and_outlive_the_program()
    {
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        Settings.Open(file);
        Unlock(SystemType.战塔);
        JRedPointTools.SetRedPointModule(Castle, true);
        Login(8);
        Assert.False(JRedPointTools.GetRedPointModule(Castle));
        // Quitting and closing come before the file is opened again, so the dot found afterwards
        // was read from disk.
        App.Quit();
        Settings.Close();
        Settings.Open(file);
        Login(7);
        Assert.True(JRedPointTools.GetRedPointModule(Castle));
        Settings.Close();
        File.Delete(file);
        // The settings can leave a backup beside their file; File.Delete does nothing if there is
        // none.
        File.Delete(file + ".backup");
    }

    [Fact]
    public void Places_never_opened_have_a_dot_from_the_first_login_on()
    {
        // This dot needs no unlocked system, unlike the one for the ranking below.
        Assert.True(JRedPointTools.GetRedPointModule(RedPointModuleType.万能卡红点));
        Assert.False(JRedPointTools.GetRedPointModule(RedPointModuleType.排行榜红点));
        Unlock(SystemType.排行榜);
        Assert.True(JRedPointTools.GetRedPointModule(RedPointModuleType.排行榜红点));

        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.排行榜红点, false);
        JRedPointTools.SetRedPointModuleSpecial(RedPointModuleType.公国战红点, false);
        // Of the two calls, just the one with UpdateEvent in its name tells the listeners.
        Assert.Equal(1, told);
        Login(7);
        Assert.False(JRedPointTools.GetRedPointModule(RedPointModuleType.排行榜红点));
        // Put out before the login, yet lit again after it, while the ranking's dot stays out.
        Assert.True(JRedPointTools.GetRedPointModuleSpecial(RedPointModuleType.公国战红点));
    }

    [Fact]
    public void An_activity_has_a_dot_until_its_round_was_opened()
    {
        const RedPointModuleType dot = RedPointModuleType.活跃活动红点;
        Unlock(SystemType.活跃活动);
        Assert.False(JRedPointTools.GetRedPointModule(dot));
        GamePara.activityDataDictionary[1] = Activity(from: -2);
        Assert.True(JRedPointTools.GetRedPointModule(dot));
        JRedPointTools.SetActivityIsFristOpen(SystemType.活跃活动);
        Assert.False(JRedPointTools.GetRedPointModule(dot));
        // The same key with another start day is a new round, so the mark set by opening the last
        // one no longer counts.
        GamePara.activityDataDictionary[1] = Activity(from: -1);
        Assert.True(JRedPointTools.GetRedPointModule(dot));
        player.SetActivityStatus(SystemType.活跃活动, false);
        Assert.False(JRedPointTools.GetRedPointModule(dot));
    }

    [Fact]
    public void Daily_dots_come_back_on_the_next_day()
    {
        const RedPointModuleType dot = RedPointModuleType.巅峰对决红点;
        Unlock(SystemType.巅峰对决);
        // The span covers the whole day, midnight included, so the test doesn't depend on the hour
        // at which it runs.
        GamePara._duelOpenTime.Add([TimeSpan.FromTicks(-1), TimeSpan.FromDays(1)]);
        // Being open is not enough: the dot lights when the daily update finds a new day.
        Assert.False(JRedPointTools.GetRedPointModuleSpecial(dot));
        JRedPointTools.AddList("UpDanTodayShow", [1, 2]);
        // Moves the server's clock a year ahead, which makes it another day for the update below.
        // That update also empties the list of things shown today.
        GamePara.serverTimeDiff = TimeSpan.FromDays(365).TotalSeconds;
        JRedPointTools.UpDateEveryDayRedPoint();
        Assert.True(JRedPointTools.GetRedPointModuleSpecial(dot));
        Assert.Empty(JRedPointTools.GetList<int>("UpDanTodayShow"));
        GamePara._duelOpenTime = [];
        Assert.False(JRedPointTools.GetRedPointModuleSpecial(dot));
    }

    [Fact]
    public void A_module_is_worked_out_from_the_players_data()
    {
        const RedPointModuleType Titles = RedPointModuleType.个人详情称号红点;
        // There are no new titles, so the dot stays off and, with nothing changed, nobody is told.
        JRedPointTools.CheckModuleRedPoint(Titles);
        Assert.Equal(0, told);
        // Adding a title works the dot out by itself, without another call to CheckModuleRedPoint.
        player.AddTitleRedPoint([5002]);
        Assert.Equal((true, 1), (JRedPointTools.GetRedPointModule(Titles), told));
    }

    [Fact]
    public void Lists_keep_single_values_once()
    {
        JRedPointTools.AddList("seen", 3);
        JRedPointTools.AddList("seen", 3);
        JRedPointTools.AddList("seen", [3, 4]);
        // The single 3 was added once despite two calls, but the overload for lists appends
        // without looking, which brings the second 3.
        Assert.Equal([3, 3, 4], JRedPointTools.GetList<int>("seen"));
        JRedPointTools.ClearList("seen");
        Assert.Empty(JRedPointTools.GetList<int>("seen"));
    }
}
