using System.Collections;
using System.Text.Json;

namespace Keepfall.Game;

/// <summary>One entry of a castle layout: a part at its main cell, the lower left corner of its footprint.</summary>
public sealed record PlacedPart(int Id, int X, int Y, int Skin = 0)
{
    public const int NoExtension = -1;

    /// <summary>The id of the extension that it carries.</summary>
    public int Ext { get; init; } = NoExtension;

    public int ExtSkin { get; init; }

    /// <summary>The extension's cell; negative when it sits at its host's position.</summary>
    public (int X, int Y) ExtCell { get; init; } = (-1, -1);

    public bool HasExt => Ext > 0;

    public static PlacedPart FromHt(Hashtable entry) => new(entry.GetVal("id", 0), entry.GetVal("x", 0), entry.GetVal("y", 0), entry.GetVal("skin", 0))
    {
        Ext = entry.GetVal("ext", NoExtension),
        ExtSkin = entry.GetVal("ext_skin", 0),
        ExtCell = (entry.GetVal("ext_pos_x", -1), entry.GetVal("ext_pos_y", -1)),
    };

    /// <summary>Reads a layout text without logging. An empty text is an empty castle; null when it is no JSON list of objects.</summary>
    public static List<PlacedPart>? ParseLayout(string? json)
    {
        if (string.IsNullOrWhiteSpace(json)) return [];
        try
        {
            using var document = JsonDocument.Parse(json);
            return [.. document.RootElement.EnumerateArray().Select(entry => FromHt(Numbers(entry)))];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }

        static Hashtable Numbers(JsonElement entry)
        {
            Hashtable numbers = [];
            foreach (var member in entry.EnumerateObject()) numbers[member.Name] = member.Value.GetInt32();
            return numbers;
        }
    }

    /// <summary>Writes a layout text. Equal layouts give equal texts: the editor compares them to find unsaved changes.</summary>
    public static string ToJson(IEnumerable<PlacedPart> layout) => $"[{string.Join(',', layout.Select(part => part.ToJson()))}]";

    string ToJson()
    {
        var ext = HasExt ? $",\"ext\":{Ext},\"ext_skin\":{ExtSkin}" : "";
        if (HasExt && ExtCell is ( >= 0, >= 0)) ext += $",\"ext_pos_x\":{ExtCell.X},\"ext_pos_y\":{ExtCell.Y}";
        return FormattableString.Invariant($"{{\"y\":{Y},\"x\":{X},\"id\":{Id},\"skin\":{Skin}{ext}}}");
    }
}
