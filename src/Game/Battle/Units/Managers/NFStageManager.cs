namespace Keepfall.Game;

/// <summary>Keeps the parts of castles.</summary>
public sealed class NFStageManager : NFUnitManager<NFStage, NFStageManager>
{
    public override string showName => "正在维护战塔";
}
