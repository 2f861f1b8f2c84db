using System.Collections;

namespace Keepfall.Game;

/// <summary>All that changes one value of a unit for a time. Each entry stays until it is taken away.</summary>
sealed class StatusModifiers
{
    /// <summary>Take the value's place; they are all of the kind of the first one.</summary>
    public IList? Overrides;

    /// <summary>Each raises the value by a share of it.</summary>
    public readonly List<float> Bonuses = [];

    /// <summary>Each lowers what is then left by a share of it.</summary>
    public readonly List<float> Reductions = [];

    public IList? this[string section] => section switch
    {
        NFUnit.PostFix_Conver => Overrides,
        NFUnit.PostFix_Rate_Add => Bonuses,
        NFUnit.PostFix_Rate_Diff => Reductions,
        _ => throw new ArgumentOutOfRangeException(nameof(section), section, null),
    };
}
