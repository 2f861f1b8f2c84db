using System.Reflection;

namespace Keepfall.Game;

/// <summary>
/// The assemblies that the game consists of: its rules and screens, what each card, part and monster does, and the developers' tools. They share one
/// namespace, by which trees, templates, tables and saved files know their classes.
/// </summary>
public static class GameCode
{
    public const string Namespace = $"{nameof(Keepfall)}.{nameof(Game)}";

    public static IReadOnlyList<Assembly> Assemblies { get; } =
        [typeof(GameCode).Assembly, .. ((string[])["Behaviours", "DevTools"]).Select(static name => Assembly.Load($"{nameof(Keepfall)}.{name}"))];

    /// <summary>Changes whenever a line of the game's code does.</summary>
    public static string Version { get; } = string.Join(' ', Assemblies.Select(static assembly => assembly.ManifestModule.ModuleVersionId));

    public static IEnumerable<Type> Types => Assemblies.SelectMany(static assembly => assembly.GetTypes());

    /// <summary>The class of this simple name, or null.</summary>
    public static Type? Find(string name) =>
        Assemblies.Select(assembly => assembly.GetType($"{Namespace}.{name}")).FirstOrDefault(static type => type is not null);
}
