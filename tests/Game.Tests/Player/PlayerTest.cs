using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>
/// Base of tests of the player's data in virtual time. The real server's rules answer, except where a test has put an answer of its own. It is always
/// the same Sunday noon, since tasks and festivals follow the calendar.
/// </summary>
public abstract class PlayerTest : HubTest
{
    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    readonly GameServer rules;

    protected PlayerTest()
    {
        ServerTest.OpenTables();
        GameTables.Load();
        rules = new(new(folder, "key") { Seed = 1, Development = true, Begin = new(2026, 12, 27, 12, 0, 0) });
        GamePara.SetServerTime(rules.Clock.GetLocalNow().DateTime);
        Account = new(rules, "ann");
        Server.Answer = (call, arguments) =>
        {
            Arguments[call] = string.Join(' ', arguments.Select(argument => argument is IList list ? $"[{list.Cast<object>().Join(',')}]" : argument));
            return Answers.TryGetValue(call, out var answer) ? answer : Account.Try(call, arguments);
        };
    }

    /// <summary>The same player on the server's side.</summary>
    protected TestPlayer Account { get; private set; }

    /// <summary>By call; null leaves it unanswered.</summary>
    protected Dictionary<string, (int Code, object? Value)?> Answers { get; } = [];

    /// <summary>By call, those that it was last sent with.</summary>
    protected Dictionary<string, string> Arguments { get; } = [];

    public override void Dispose()
    {
        World.Reset();
        rules.Dispose();
        Directory.Delete(folder, recursive: true);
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

    /// <summary>The pools of the draws, which the game sets up when it reads its configuration.</summary>
    protected void AddPools()
    {
        foreach (var pool in Tables.Get("jiangchi_conf").GroupBy(row => row.Int("type")))
            Player.collectPrizeDatas[pool.Key] = new(pool.Select(row => new Hashtable { ["special"] = row.Int("special") }));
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

    protected void Answer(string call, object? value) => Answers[call] = (0, value);

    /// <summary>Sets the client's idea of the server time, in hours after the start of 1 March 2026.</summary>
    protected static void AtHour(double hours) => GamePara.SetServerTime(new DateTime(2026, 3, 1).AddHours(hours));

    /// <summary>The module's stored flag, whether or not its system is unlocked.</summary>
    protected static bool Dot(RedPointModuleType module) => JRedPointTools.GetBool(module.ToString());

    protected static string Column(IEnumerable<Hashtable>? rows, string key = "id") => rows!.Select(row => row[key]).Join(' ');
}
