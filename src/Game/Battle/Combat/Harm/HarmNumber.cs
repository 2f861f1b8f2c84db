namespace Keepfall.Game;

/// <summary>A damage number that waits to be shown.</summary>
/// <param name="Amount">Negative for healing.</param>
/// <param name="Level">The attacker's; it decides what counts as a big number.</param>
public readonly record struct HarmNumber(float Amount, bool Crit, int Level)
{
    public int Points => (int)MathF.Ceiling(Amount);

    public float Scale => MathF.Abs(Points / MathF.Pow(1.1f, Level - 1)) switch { < 150 => .7f, < 300 => 1.2f, _ => 1.7f };

    public (NumColor Color, HarmHitType Hit) StyleOn(NFHarmableUnit unit) =>
        Points < 0 ? (NumColor.green, HarmHitType.None)
        : unit is not NFRole ? (NumColor.red, HarmHitType.Small)
        : Points > NFHarmableUnit.HeavyShare * unit.maxHp ? (NumColor.zhongshang, HarmHitType.None)
        : Crit ? (NumColor.baoji, HarmHitType.None)
        : (NumColor.red, Points > .05f * unit.maxHp ? HarmHitType.Big : HarmHitType.Small);
}
