using System.Collections;

namespace Keepfall.Game;

/// <summary>How the projectiles of a far attack fly.</summary>
public sealed class AttackTrail(Hashtable row)
{
    public enum FarAttackType
    {
        Line,
        Curve,

        /// <summary>A fan, from the middle outwards.</summary>
        Scatter,
    }

    public readonly FarAttackType type = (FarAttackType)row.GetVal("type", 0);

    /// <summary>Projectiles of an attack, and the seconds between them.</summary>
    public readonly int count = row.GetVal("number", 0);
    public readonly float intervalTime = row.GetVal("interval_time", 0f);

    /// <summary>Units a second.</summary>
    public readonly float speed = row.GetVal("speed", 0f);

    /// <summary>Degrees between two projectiles of a fan.</summary>
    public readonly float angle = row.GetVal("pianyi_jiaodu", 0f);

    /// <summary>The curve, the seconds of its cycle, and how far it leaves the straight line.</summary>
    public readonly KeyedCurve curve = KeyedCurve.Parse(row.GetVal("trail", ""));
    public readonly float curveRunTime = row.GetVal("time", 0f), curveYRound = row.GetVal("trail_y_round", 0f);
}
