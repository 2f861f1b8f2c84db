namespace Keepfall.Game;

/// <summary>One possible answer to a kind of skill.</summary>
/// <param name="DefaultOrder">Higher ones stand first among the answers that weren't just used.</param>
public sealed record BaseWeight(int DefaultOrder, WeightType Type)
{
    /// <summary>Multiplies the answer's weight; halves with every use in a row.</summary>
    public float Factor { get; set; } = 1;
}
