namespace Keepfall.Game;

/// <summary>Lights up a moment after it is shown.</summary>
public sealed class RankingEffShow : Component
{
    const float Pause = .3f;

    public SceneObject activeEff = null!;

    float shown;

    protected override void OnEnable()
    {
        shown = 0;
        activeEff.Active = false;
    }

    protected override void OnFrame() => activeEff.Active = (shown += Time.Delta) >= Pause;
}
