using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using HarmonyLib;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Holds the calls in the client's code against the server's handlers.</summary>
public sealed partial class CallCoverageTests
{
    static readonly Type[] Types = typeof(ZUserData).Assembly.GetTypes();

    [Fact]
    public void The_server_has_a_handler_for_every_call_that_a_finished_screen_can_send()
    {
        var server = new CallTable();
        var sent = CallsInSources().Intersect(TextsInReach()).ToList();

        // A call of the screen itself, one through the player's data, and one from a table: the search finds all three kinds.
        Assert.Empty(((string[])["UnlockSkills", "ChangeFormationId", "GetBoxPrizeByKey"]).Except(sent));
        // The session relays "ES", the fight's events, before it looks for a handler.
        Assert.DoesNotContain(sent, call => call != "ES" && server.Find(call) is null);
    }

    /// <summary>Take the name out of the stand-ins with the commit that adds the real call.</summary>
    [Fact]
    public void No_stand_in_is_left_of_a_call_that_exists()
    {
        var names = typeof(CallTable).Assembly.GetTypes().SelectMany(AccessTools.GetDeclaredMethods)
            .Select(static method => (Method: method, Call: method.GetCustomAttribute<CallAttribute>())).Where(static each => each.Call is not null)
            .SelectMany(static each => each.Call!.Names.DefaultIfEmpty(each.Method.Name), static (each, name) => (Name: name, each.Call!.StandIn))
            .ToLookup(static each => each.StandIn, static each => each.Name);
        Assert.Empty(names[true].Intersect(names[false]));
    }

    static IEnumerable<string> CallsInSources() =>
        from file in Directory.GetFiles(Path.Combine(ProjectContent.Root, "src/Game"), "*.cs", SearchOption.AllDirectories)
        // These call the phone's host app, not the server.
        where Path.GetFileName(Path.GetDirectoryName(file)) is not ("Bridge" or "Channels" or "Analytics")
        from sending in (Path.GetFileName(file).StartsWith(nameof(ZUserData), StringComparison.Ordinal) ? DataSending() : Sending())
            .Matches(File.ReadAllText(file))
        from name in CallName().Matches(sending.Value)
        select name.Groups[1].Value;

    /// <summary>The string literals of all finished code, and of those methods of the player's data that it leads to.</summary>
    static HashSet<string> TextsInReach()
    {
        HashSet<string> texts = [];
        var reached = Types.Where(IsFinished).SelectMany(MethodsOf).Append(typeof(ZUserData).TypeInitializer!).ToHashSet();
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

    /// <summary>Pushes don't count: the server sends none for a feature that it doesn't have.</summary>
    static bool IsFinished(Type type) =>
        Outermost(type) is var outer && outer != typeof(ZUserData) && outer != typeof(VNETProtocol) && !outer.IsDefined(typeof(PlaceholderAttribute));

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static IEnumerable<MethodBase> MethodsOf(Type type) => [.. AccessTools.GetDeclaredMethods(type), .. AccessTools.GetDeclaredConstructors(type)];

    [GeneratedRegex(@"(\b(Invok|Call)(Without\w+|Async)?\(|\b(Claim|Ask)(<.+?>)?\(|Calls? = ).*")]
    private static partial Regex Sending();

    [GeneratedRegex(@"(\b(Invok\w*|Call\w*|Load|Send|Claim|Ask)(<.+?>)?\(|Call = |\[OpenboxMathod\.).*")]
    private static partial Regex DataSending();

    [GeneratedRegex("\"([A-Z][A-Za-z0-9]+)\"")]
    private static partial Regex CallName();
}
