namespace Keepfall.Game;

/// <summary>Starts or stops a shake of the fight camera. A weaker shake doesn't interrupt a stronger one.</summary>
public sealed class NFA_OperationCameraShake : NFInstantAction
{
    public enum Operation { 开启震动, 停止震动 }

    [NFParam] public Operation operation;

    /// <summary>The level, the duration in seconds, and the exponent of the fade-out.</summary>
    [NFFormula] public string? shakeLv, shakeTime, shakeAtte;

    protected override void Run(object? arg)
    {
        if (operation == Operation.停止震动) NFCamera.current?.StopScreenShake();
        if (operation == Operation.开启震动) NFCamera.current?.ScreenShake((int)Evaluate(shakeLv, 1), Evaluate(shakeTime, .2f), shakeAtte: Evaluate(shakeAtte, 1));
    }
}
