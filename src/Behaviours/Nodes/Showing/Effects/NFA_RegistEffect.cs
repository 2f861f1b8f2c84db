namespace Keepfall.Game;

/// <summary>Names an effect that the tree depends on. It does nothing when it runs.</summary>
public sealed class NFA_RegistEffect : NFInstantAction
{
    [NFParam(NFIDType.Effect)] public string? effectName;

    protected override void Run(object? arg) { }
}
