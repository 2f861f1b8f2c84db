namespace Keepfall.Game;

/// <summary>Reads the fight time, in seconds.</summary>
public sealed class NFA_GetGameTime : NFInstantAction
{
    [NFWrites<float>] public string? nowGameTime;

    protected override void Run(object? arg) => Write(nowGameTime, QelFixedUpdateManager.time);
}
