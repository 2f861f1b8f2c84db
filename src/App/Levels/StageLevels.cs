using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The fights of the exploration in which stages bring the monsters.</summary>
sealed class StageLevels : WaveLevels
{
    public override string Name => "stage";

    protected override bool Has(NewPveData level) => level.bgName.StartsWith("stage-", StringComparison.Ordinal);
}
