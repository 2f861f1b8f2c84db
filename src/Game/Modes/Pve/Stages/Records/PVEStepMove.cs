namespace Keepfall.Game;

/// <summary>How the scenery moves as a step begins, and what comes with it.</summary>
[Authored]
public sealed class PVEStepMove
{
    public PVEStepMoveType stepMoveType;
    public string[] stepMoveDatas = [];

    /// <summary>Seconds from the step's beginning to the move and the trigger.</summary>
    public float moveWaitTime;
    public PVEStepTriggerType pVEStepTriggerType;
    public string[] stepTriggerDatas = [];

    /// <summary>The fight goes on during the move. Otherwise the enemies wait for its end.</summary>
    public bool stepMovePass;
}
