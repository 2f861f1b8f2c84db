using System.Globalization;

namespace Keepfall.Game;

/// <summary>An idle reward: an item, and how much of it each period gives.</summary>
public readonly record struct OnHookPrize
{
    public readonly int id;
    public readonly float count;

    /// <summary>Reads an item and an amount, such as 1000100,1.5.</summary>
    public OnHookPrize(string text)
    {
        if (text.Split(',') is not [var id, var count, ..]) throw new FormatException($"an item and an amount belong here, not \"{text}\"");
        (this.id, this.count) = (int.Parse(id, CultureInfo.InvariantCulture), float.Parse(count, CultureInfo.InvariantCulture));
    }

    /// <summary>What so many periods give together, in whole items.</summary>
    public int After(int periods) => (int)((decimal)count * periods);
}
