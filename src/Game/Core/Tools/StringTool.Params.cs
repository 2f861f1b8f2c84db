namespace Keepfall.Game;

public static partial class StringTool
{
    /// <summary>A parameter of a command or link; a missing one throws unless <paramref name="canNull"/>.</summary>
    public static string? GetParamsString(this string[] list, int index, bool canNull = false) =>
        index < list.Length ? list[index] : canNull ? null : throw WrongParams(list, index);

    /// <summary>Logs an error and gives 0 when the entry is missing or not a number.</summary>
    public static int GetParamsInt(this string[] list, int index)
    {
        try
        {
            return int.Parse(list[index]);
        }
        catch (Exception e)
        {
            Log.Error($"格式错误 index={index} :{HashtableTool.ToJsonWithType(list, 0)}{e.GetType().Name}: {e.Message}");
            return 0;
        }
    }

    public static float GetParamsFloat(this string[] list, int index) =>
        index < list.Length && float.TryParse(list[index], out var value) ? value : throw WrongParams(list, index);

    static FormatException WrongParams(string[] list, int index) => new($"格式错误 index={index} :{HashtableTool.ToJson(list, 0)}");
}
