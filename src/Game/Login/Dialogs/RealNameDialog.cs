namespace Keepfall.Game;

/// <summary>Has the player say who he really is, before he may play or go on.</summary>
public sealed class RealNameDialog : Component
{
    /// <summary>He was playing already.</summary>
    public bool isGame { get; private set; }

    public void Load(bool isGame) => this.isGame = isGame;
}
