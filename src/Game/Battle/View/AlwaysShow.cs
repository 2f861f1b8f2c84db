namespace Keepfall.Game;

/// <summary>Keeps pictures visible while their unit hides the rest of itself.</summary>
public sealed class AlwaysShow : Component
{
    public Visual[] renderers = [];

    protected override void OnFrame()
    {
        foreach (var visual in renderers) visual.Enabled = true;
    }
}
