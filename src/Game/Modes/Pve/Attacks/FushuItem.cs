using System.Collections;

namespace Keepfall.Game;

/// <summary>What a monster shoots.</summary>
public sealed class FushuItem(Hashtable row)
{
    /// <summary>Its template.</summary>
    public readonly string perfabid = row.GetVal("perfabid", "");
    public readonly float hp = row.GetVal("hp", 0f), attack = row.GetVal("attack", 0f);
    public readonly int jiangu = row.GetVal("jiangu", 0);
    public readonly string effectInfo = row.GetVal("effect_info", "");

    /// <summary>The buff of what it hits, or -1.</summary>
    public readonly int buffId = row.GetVal("buff_id", -1);

    /// <summary>The hardness that it can pass through.</summary>
    public readonly int chuantou = row.GetVal("chuantou", 0);

    /// <summary>Passing through projectiles costs it nothing; it doesn't harm them.</summary>
    public readonly bool ignoreArrowPenetrate = FlagsOf(row) is ["1", ..], ignoreArrowHarm = FlagsOf(row) is [_, "1", ..];

    /// <summary>Its explosion; the radius is half of the real one. Null if it has none.</summary>
    public readonly (float Damage, float Radius)? boom = row.GetVal("boom_info", "").Split(',') is ["1", var damage, var radius]
        ? (damage.GetStrVal(0f), radius.GetStrVal(0f))
        : null;

    static string[] FlagsOf(Hashtable row) => row.GetVal("is_chuantou", "").Split(',');
}
