namespace Keepfall.Game;

/// <summary>Lets touches pass through the transparent parts of its image.</summary>
public sealed class SetAlphaHitTestMinimumThreshold : Component
{
    /// <summary>What is fainter takes no touch.</summary>
    public float alpha = .5f;

    public void Apply() => Get<Image>()?.TouchAlpha = alpha;

    protected override void OnStart() => Apply();
}
