using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>A condition that holds.</summary>
sealed class StandInCondition : NFCondition
{
    public override bool GetResult() => true;
}
