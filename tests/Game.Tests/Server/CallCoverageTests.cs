using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using HarmonyLib;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Holds the calls in the client's code against the server's handlers.</summary>
public sealed partial class CallCoverageTests
{
    static readonly Type[] Types = [.. GameCode.Types];

    [Fact]
    public void The_server_has_a_handler_for_every_call_that_the_client_can_send()
    {
        var server = new CallTable();
        var sent = CallsInSources().Intersect(TextsInReach()).ToList();

        // A call of the screen itself, one through the player's data, and one from a table: the search finds all three kinds.
        Assert.Empty(((string[])["UnlockSkills", "ChangeFormationId", "GetBoxPrizeByKey"]).Except(sent));
        // The session relays "ES", the fight's events, before it looks for a handler. A won challenge pays at once, so that only patches
        // for other servers claim its prize.
        Assert.Equal(["ES", "GetChallengePrize"], sent.Where(call => server.Find(call) is null).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Every_call_of_the_server_has_a_sender()
    {
        var calls =
            from method in typeof(CallTable).Assembly.GetTypes().SelectMany(AccessTools.GetDeclaredMethods)
            let call = method.GetCustomAttribute<CallAttribute>()
            where call is { Development: false }
            from name in call.Names.DefaultIfEmpty(method.Name)
            select name;
        // The client sees in the achievements whether one can be taken.
        Assert.Equal(["ShowGuildPrize"], calls.Except(TextsInReach()));
    }

    /// <summary>Each handler was seen at work: a test or the server in a play makes its push.</summary>
    [Fact]
    public void Every_push_that_the_client_handles_is_made_by_a_test_or_the_server()
    {
        var handlers = (IDictionary)AccessTools.Field(typeof(QelProtocol), "handlers").GetValue(new VNETProtocol())!;
        Assert.Empty(handlers.Keys.Cast<string>().Except(TextsIn("tests/Game.Tests")).Except(TextsIn("src/LocalServer")));
    }

    static IEnumerable<string> TextsIn(string folder) =>
        from file in ProjectFiles.In(folder, "*.cs")
        from text in Text().Matches(File.ReadAllText(file))
        select text.Groups[1].Value;

    static IEnumerable<string> CallsInSources() =>
        from folder in (string[])["src/Game", "src/Behaviours", "src/DevTools"]
        from file in ProjectFiles.In(folder, "*.cs")
        // These call the phone's host app, not the server.
        where Path.GetFileName(Path.GetDirectoryName(file)) is not ("Bridge" or "Channels" or "Analytics")
        from sending in (Path.GetFileName(file).StartsWith(nameof(ZUserData), StringComparison.Ordinal) ? DataSending() : Sending())
            .Matches(File.ReadAllText(file))
        from name in CallName().Matches(sending.Value)
        select name.Groups[1].Value;

    /// <summary>The string literals of all code, but in the player's data only of those methods that the other code leads to.</summary>
    static HashSet<string> TextsInReach()
    {
        HashSet<string> texts = [];
        var reached = Types.Where(IsStart).SelectMany(MethodsOf).Append(typeof(ZUserData).TypeInitializer!).ToHashSet();
        for (var open = new Stack<MethodBase>(reached); open.TryPop(out var method);)
        {
            if (method.GetMethodBody() is null) continue;
            var operands = PatchProcessor.ReadMethodBody(method, generator: null).Select(instruction => instruction.Value).ToList();
            texts.UnionWith(operands.OfType<string>());
            var steps = method.GetCustomAttribute<StateMachineAttribute>() is { } routine ? MethodsOf(routine.StateMachineType) : [];
            foreach (var next in operands.OfType<MethodBase>().Concat(steps))
                if (Outermost(next.DeclaringType!) == typeof(ZUserData) && reached.Add(next)) open.Push(next);
        }
        return texts;
    }

    static bool IsStart(Type type) => Outermost(type) != typeof(ZUserData);

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static IEnumerable<MethodBase> MethodsOf(Type type) => [.. AccessTools.GetDeclaredMethods(type), .. AccessTools.GetDeclaredConstructors(type)];

    [GeneratedRegex(@"(\b(Invok|Call)(Without\w+|Async)?\(|\b(Claim|Ask)(<.+?>)?\(|Calls? = ).*")]
    private static partial Regex Sending();

    [GeneratedRegex(@"(\b(Invok\w*|Call\w*|Load|Send|Claim|Ask)(<.+?>)?\(|Call = |\[OpenboxMathod\.).*")]
    private static partial Regex DataSending();

    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex Text();

    [GeneratedRegex("\"([A-Z][A-Za-z0-9]+)\"")]
    private static partial Regex CallName();
}
