using System.Collections;

namespace Keepfall.Game;

/// <summary>The modifiers of one status on one unit. Each entry stays until it is removed.</summary>
sealed class StatusModifiers
{
    /// <summary>Replacement values; a list typed by the first entry.</summary>
    public IList? Overrides;

    /// <summary>Summed; the value is multiplied by 1 plus the sum.</summary>
    public readonly List<float> Bonuses = [];

    /// <summary>Summed; the result is then multiplied by 1 minus the sum.</summary>
    public readonly List<float> Reductions = [];

    /// <summary>Whether they change the status's number now.</summary>
    public bool ChangeNumber => Overrides is List<float> { Count: > 0 } || Bonuses.Count > 0 || Reductions.Count > 0;

    public IList? this[string section] => section switch
    {
        NFUnit.PostFix_Conver => Overrides,
        NFUnit.PostFix_Rate_Add => Bonuses,
        NFUnit.PostFix_Rate_Diff => Reductions,
        _ => throw new ArgumentOutOfRangeException(nameof(section), section, null),
    };
}
