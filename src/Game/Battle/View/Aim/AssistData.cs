using System.Globalization;
using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>
/// The "assistdata" of a skill's row, or one segment of it: segments between "|", fields between ",", and tags such as PT[2] anywhere.
/// </summary>
public readonly record struct AssistData(string Text)
{
    public AssistData[] Segments => Array.ConvertAll(Text.Split('|', StringSplitOptions.RemoveEmptyEntries), static text => new AssistData(text));

    public string[] Fields => Text.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public Vector2 StartOffset => new(Tag(STARTOFFSETX), Tag(STARTOFFSETY));

    public Vector2 EndOffset => new(Tag(ENDOFFSETX), Tag(ENDOFFSETY));

    public float Tag(string key, float fallback = 0) => GetParam(key, Text, fallback);

    public bool Flag(string key, bool fallback = false) => (int)Tag(key, fallback ? 1 : 0) == 1;

    /// <exception cref="FormatException">There is no such field.</exception>
    public string Field(int index) => Fields.ElementAtOrDefault(index) ?? throw new FormatException($"no field {index} in '{Text}'");

    public float Number(int index) => float.Parse(Field(index), CultureInfo.InvariantCulture);

    /// <summary>The first two segments, which are the edges of a fan.</summary>
    /// <param name="exactly">Refuses further segments instead of ignoring them.</param>
    public AssistData[] Edges(bool exactly) =>
        Segments is { Length: >= 2 } all && !(exactly && all.Length > 2) ? all[..2] : throw new FormatException("a fan has two segments");

    /// <summary>Keeps a world x within the limit tags, which are written for the left side.</summary>
    public float ClampX(float x, TeamType? side)
    {
        var sign = side == TeamType.Left ? 1 : -1;
        var (a, b) = (sign * Tag(LIMITXS, -100), sign * Tag(LIMITX, 100));
        return Math.Clamp(x, Math.Min(a, b), Math.Max(a, b));
    }
}
