using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>Maps between the values (0 to 399) and lower-case member names of an enum.</summary>
public sealed class EnumTool<T> where T : struct, Enum
{
    readonly string?[] lowerArray = new string?[400];
    readonly Dictionary<string, int> indices = [];

    EnumTool()
    {
        foreach (var value in Enum.GetValues<T>())
        {
            var name = Enum.GetName(value)!.ToLowerInvariant();
            lowerArray[Number(value)] = name;
            indices.TryAdd(name, Number(value));
        }
    }

    public static EnumTool<T> Instance { get; } = new();

    /// <summary>Null when no member has the value.</summary>
    public string? GetEnumStringLower(int index) => lowerArray[index];

    /// <summary>The value of a member by its lower-case name, or -1.</summary>
    public int GetEnumStringIndex(string str) => indices.GetValueOrDefault(str, -1);

    public bool GetContainsLowerString(string str) => indices.ContainsKey(str);

    internal static int Number(T value) => Unsafe.BitCast<T, int>(value);
}
