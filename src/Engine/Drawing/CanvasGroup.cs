namespace Keepfall.Engine;

/// <summary>Fades a part of the tree as one, and can let touches through it.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Multiplies the alpha of all below. At 0 they are invisible but still take touches.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>When false, touches pass through the object and everything below it.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    private protected override void RunningChanged() => VisualTree.Changed();
}
