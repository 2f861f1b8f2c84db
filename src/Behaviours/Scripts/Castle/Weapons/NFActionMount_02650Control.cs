/*
 * Compares the count at each step with the one last shown and rewrites the labels only when it
 * differs.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The beehive's sign: how many bees are left.</summary>
[Needs("生成总数", "生成数量")]
public sealed class NFActionMount_02650Control : UnitScript<NFServant>
{
    public Text[] richLabels = [];

    int shown;

    protected override void Begin()
    {
        // No count is below 0, so the first step writes even a 0.
        shown = -1;
        EachStep(ShowCount);
    }

    void ShowCount()
    {
        var count = Math.Max(0, Need<int>("生成总数") - Need<int>("生成数量"));
        if (count == shown) return;
        shown = count;
        foreach (var label in richLabels) label.Text = count.ToString(CultureInfo.InvariantCulture);
    }
}
