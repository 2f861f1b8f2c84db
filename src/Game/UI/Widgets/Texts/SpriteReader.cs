namespace Keepfall.Game;

/// <summary>A picture that other code loads for a text.</summary>
public sealed class SpriteReader : IWait
{
    /// <summary>True while it loads.</summary>
    public Func<bool>? m_Predicate;

    public Sprite? Sprite { get; set; }

    public bool KeepWaiting => m_Predicate?.Invoke() ?? true;
}
