namespace Keepfall.Game;

/// <summary>On the royal pig's hit states: tells when the flinch has ended.</summary>
public sealed class PigGetHitOver : StateHook
{
    public event QelEvent? OnOver;

    public override void Left(StateAnimator animator) => OnOver?.Invoke();
}
