namespace Keepfall.Game;

/// <summary>A unit attacks another. Handlers can still change the hit.</summary>
public sealed class NFAttackEvent : INFSerializable
{
    public float harm;
    public NFUnitInfo? from;
    public NFUnitInfo? target;
    public bool isCrit;

    /// <summary>Extra tags to add to the hit.</summary>
    public NFTag addTag = NFTag.Create("");

    public NFHarmEvent? harmE;

    /// <summary>Damage multiplier of a critical hit.</summary>
    public float critHamrAddRate = 1.5f;

    public static NFAttackEvent Create(float harm, NFUnitInfo? from, NFUnitInfo? target, bool isCrit, NFHarmEvent? harmE) =>
        new() { harm = harm, from = from, target = target, isCrit = isCrit, harmE = harmE };
}
