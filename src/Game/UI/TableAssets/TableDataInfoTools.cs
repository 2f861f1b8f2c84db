using System.Globalization;
using System.Numerics;
using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>Reads the rows of typed tables, and moves things as a row says.</summary>
public static class TableDataInfoTools
{
    /// <summary>A cell as another type. An empty or missing one gives the default.</summary>
    public static T GetVal<T>(IRow? row, string key, T def)
    {
        if (row is null || !row.Table.Columns.Contains(key) || row[key].Value is not { } value || value is "") return def;
        return typeof(T).IsEnum
            ? (T)Enum.ToObject(typeof(T), Convert.ToInt32(value, CultureInfo.InvariantCulture))
            : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
    }

    /// <summary>Moves a rectangle. Without a row or a time it stays where it is, and the callback isn't called.</summary>
    /// <param name="originalPos">The place at which it rests. The row's start and target are offsets from there.</param>
    public static void SetAnim(UiRect rect, Vector2 originalPos, IRow? rowData, Action? callback)
    {
        if (GetVal(rowData, "移动时间", 0f) is not (> 0 and var time)) return;
        rect.AnchoredPosition = originalPos + new Vector2(GetVal(rowData, "起始X", 0f), GetVal(rowData, "起始Y", 0f));
        var move = rect.Tween(Prop.Anchored, originalPos + new Vector2(GetVal(rowData, "目标X", 0f), GetVal(rowData, "目标Y", 0f)), time);
        if (callback is not null) move.WhenDone(callback);
    }
}
