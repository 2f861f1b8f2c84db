namespace Keepfall.Game;

/// <summary>A unit's health as reported by its owning client.</summary>
/// <param name="Stars">Stars lost; 0 for anything but a hero.</param>
/// <param name="Hits">How many relayed hits it includes.</param>
public readonly record struct HealthReport(float Hp, float MaxHp, int Stars, int Hits)
{
    public static HealthReport Of(NFHarmableUnit unit, NFUnitInfo record) => new(unit.hp, unit.maxHp, (unit as NFRole)?.hpStar ?? 0, record.relayedHits);

    /// <summary>Null when the payload is no report.</summary>
    public static HealthReport? Read(object? payload) =>
        payload is object?[] and [float hp and >= 0, float max and >= 0, int stars and >= 0 and <= NFRole.Stars, int hits] && float.IsFinite(hp + max)
            ? new(hp, max, stars, hits)
            : null;

    public object[] ToPayload() => [Math.Max(0, Hp), MaxHp, Stars, Hits];
}
