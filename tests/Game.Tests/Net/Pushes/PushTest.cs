/*
 * Sets up a connected player with id 7 in the lobby and lets tests act as the server. The
 * constructor loads the tables, sets the user, connects and then fills the static configuration
 * the handlers read. A test changes Answers or Player as it needs, calls Push and checks the
 * result; Push also lets half a second pass, so requests made by a handler are answered by then.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests with a player in the lobby whom the server tells something.</summary>
public abstract class PushTest : HubTest
{
    protected const int Me = 7;

    /// <summary>What the server answers; to anything else it answers nothing, successfully.</summary>
    protected Dictionary<string, object?> Answers { get; } = new()
    {
        ["GetUnionFormation"] = Row(("id", 1), ("members", Rows(
            Row(("id", Me), ("position", 2), ("is_online", 1)), Row(("id", 8), ("position", 0)), Row(("id", 9), ("position", 1), ("is_online", 1))))),
        ["GetGuildAchieve"] = Row(("guild_achieve", Rows(Row(("achieve_id", 3), ("status", 0))))),
        ["GetAllApplyers"] = Rows(Row(("userid", 20))),
        ["GetListStatus"] = Rows(Row(("userid", 30), ("status", 1))),
        ["GetAllFriends"] = Rows(Row(("id", 30), ("name", "Bea"))),
        ["GetAllApplyFriends"] = Rows(Row(("id", 30)), Row(("id", 31))),
        ["GetUserData"] = Row(("id", Me), ("coin", 1), ("gem", 1)),
        ["GetTodayBossInfo"] = Row(),
        ["GetChallengeInfo"] = Row(),
        ["GetWarMakeAwardsStatus"] = Row(),
        ["GetWarMakeData"] = Row(),
        ["GetBossRoomInfo"] = Row(("ownerid", Me), ("isready", 1), ("name", "raid"), ("herolevel", 3)),
    };

    /// <summary>
    /// The same object that the manager dispatches pushes to, so its fields show what a handler
    /// left behind.
    /// </summary>
    protected VNETProtocol Handlers { get; }

    protected PushTest()
    {
        GameTables.Load();
        Handlers = (VNETProtocol)Manager.proto;
        Player.SetUser(Row(("id", Me), ("coin", 1), ("gem", 1), ("fight", 1)));
        LoadingWidget.LEVEL_NAME = "mainScene";
        Connect();
        // Set after connecting, so the login does not go through it. Answers is read at the time
        // of each call, so a test may change or remove entries later.
        Server.Answer = (method, _) => (0, Answers.GetValueOrDefault(method));
        GamePara.WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT = 50;
        GamePara.titles = new() { [5001] = Row(("title_bg", "title-1")), [5002] = Row(("title", "骑士")) };
        // The ranks begin at a weiwang of 0 and 100, so 150 falls into 白银.
        GamePara.duanweiunlocklist = [Row(("weiwang", 0), ("name", "青铜,")), Row(("weiwang", 100), ("name", "白银,"))];
        GamePara.mainTaskConfig = new() { [4] = Row(("describe", "赢一场"), ("parameter", 3)) };
        GamePara.dailyTaskMissionConf = new() { [6] = Row(("id", 6), ("aim", "打")) };
        Player.SetMissionTaskData([]);
        GamePara.SYSTEM_CLIENT_DATA = new() { [6] = Row(("display_text", "新邮件{0}")), [4] = Row(("display_text", "{0}约战")) };
    }

    /// <summary>The server pushes; then everything goes on for a moment.</summary>
    protected void Push(string name, params object?[] values)
    {
        Server.Say(name, 0, values);
        Run(0.5);
    }

    /// <summary>
    /// Stands at the root of the scene, outside the canvas; Dialog below hangs its component under
    /// the canvas instead, where open dialogs are looked for.
    /// </summary>
    protected T Screen<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    protected T Dialog<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Ui.SCanvas.Object).Add<T>();
}
