using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>A value of a kind that isn't there yet.</summary>
sealed class StandInValue : NFCollecterSetable<object?>
{
    object? value;

    public override object? GetVal() => value;

    public override void SetVal(object? value) => this.value = value;
}
