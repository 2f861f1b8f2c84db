namespace Keepfall.Game;

/// <summary>Plays animations one after the other on one layer.</summary>
public sealed class NFA_PlayAnimSequence : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? roleName;

    [NFParam] public List<string>? animSequenceList;
    [NFParam] public int animLayer;
    [NFParam] public bool endIsLoop;

    /// <summary>Degrees; default 0.</summary>
    [NFFormula] public string? angle;

    protected override void Run(object? arg) => UnitAtOrOwn(roleName)?.PlayAnimSequence(animLayer, [.. animSequenceList ?? []], Evaluate(angle), endIsLoop);
}
