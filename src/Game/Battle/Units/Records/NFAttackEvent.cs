namespace Keepfall.Game;

/// <summary>A unit attacks another. Those who hear of it can still change the hit.</summary>
public sealed class NFAttackEvent : INFSerializable
{
    public float harm;
    public NFUnitInfo? from;
    public NFUnitInfo? target;
    public bool isCrit;

    /// <summary>What the hit is marked with besides its own tags.</summary>
    public NFTag addTag = NFTag.Create("");

    public NFHarmEvent? harmE;

    /// <summary>By how much a critical hit is harder.</summary>
    public float critHamrAddRate = 1.5f;

    public static NFAttackEvent Create(float harm, NFUnitInfo? from, NFUnitInfo? target, bool isCrit, NFHarmEvent? harmE) =>
        new() { harm = harm, from = from, target = target, isCrit = isCrit, harmE = harmE };
}
