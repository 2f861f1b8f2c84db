using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests of the player's data in virtual time. The real server's rules answer, except where a test has put an answer of its own.</summary>
public abstract class PlayerTest : HubTest
{
    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    readonly GameServer rules;

    protected PlayerTest()
    {
        ServerTest.OpenTables();
        GameTables.Load();
        rules = new(new(folder, "key") { Seed = 1, Development = true });
        Account = new(rules, "ann");
        Server.Answer = (call, arguments) => Answers.TryGetValue(call, out var answer) ? answer : Account.Try(call, arguments);
    }

    /// <summary>The same player on the server's side.</summary>
    protected TestPlayer Account { get; private set; }

    /// <summary>By call; null leaves it unanswered.</summary>
    protected Dictionary<string, (int Code, object? Value)?> Answers { get; } = [];

    public override void Dispose()
    {
        World.Reset();
        rules.Dispose();
        Directory.Delete(folder, recursive: true);
        GamePara.widgetEntranceType = WidgetEntranceType.正常界面;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void StartLoad(string? account = null)
    {
        if (account is not null) Account = new(rules, account);
        Connect();
        Player.SetUser(Account.Call<Hashtable>("GetUserData"));
        Player.LoadData();
    }

    protected void LogIn(string? account = null)
    {
        StartLoad(account);
        RunUntil(() => Player.loadDataTask2Complete);
        Server.Came.Clear();
    }

    protected void RunUntil(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 2000, "it never came; errors: " + string.Join('\n', Errors));
            Frame(.05);
        }
    }

    protected void Await(QelRequest request) => RunUntil(() => request.complate);
}
