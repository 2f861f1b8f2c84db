namespace Keepfall.Game;

/// <summary>The name of one number that the parade samples.</summary>
/// <param name="Of">An actor such as "enemy hero", a template id or a script's class.</param>
/// <param name="Detail">The axis of a position, the name of a status.</param>
public readonly record struct Measure(Measure.Kinds Kind, string Of, string Detail = "")
{
    public enum Kinds
    {
        /// <summary>The number of units of a template started so far.</summary>
        Made,
        Alive,
        Script,
        Harm,
        Healing,
        Destroyed,
        Energy,
        Anger,
        Cooldown,

        /// <summary>The change of the sum of a hero's skill ids.</summary>
        Cards,
        Coins,
        Side,
        Status,
        Position,
    }

    /// <summary>It never falls, so its last value is reported. Of the other kinds it is the largest one.</summary>
    public bool IsTotal => Kind is Kinds.Made or Kinds.Harm or Kinds.Healing or Kinds.Destroyed or Kinds.Coins;

    /// <summary>Smaller differences are rounding.</summary>
    public float Threshold => Kind switch { Kinds.Position => .3f, Kinds.Harm or Kinds.Healing or Kinds.Anger => .9f, Kinds.Status => .005f, _ => .09f };

    public override string ToString() => $"{$"{Kind}".ToLowerInvariant()} {Of} {Detail}".TrimEnd();
}
