namespace Keepfall.Game;

/// <summary>Keeps its visual at one place in the drawing order.</summary>
public sealed class SerOrder : Component
{
    /// <summary>Higher is drawn later.</summary>
    public int order;

    protected override void OnFrame() => Get<Visual>()?.Order = order;
}
