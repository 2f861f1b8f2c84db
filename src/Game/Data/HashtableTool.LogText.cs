namespace Keepfall.Game;

public static partial class HashtableTool
{
    /// <summary>Any value as text for the log, tables and lists with a line for each entry.</summary>
    public static string ToJson(object? obj, int space) => new ValueText(withTypes: false).Write(obj, space);

    /// <summary>The same with the type of each value in front of it.</summary>
    public static string ToJsonWithType(object? obj, int space) => new ValueText(withTypes: true).Write(obj, space);

    public static string GetSpace(int count) => new(' ', Math.Max(count, 0));
}
