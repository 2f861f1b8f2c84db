namespace Keepfall.Game;

/// <summary>Stops the fight's time for a guide, while frames and screens go on.</summary>
public sealed partial class Novice
{
    static Action? resume;

    public static void PauseGame()
    {
        if (current is not { } novice || QelFixedUpdateManager.current is not { newGuiderTimeScale: > 0 } clock) return;
        clock.newGuiderTimeScale = 0;
        resume = novice.Changes.Add(() => clock.newGuiderTimeScale = 1);
    }

    public static void ContinueGame() => resume?.Invoke();
}
