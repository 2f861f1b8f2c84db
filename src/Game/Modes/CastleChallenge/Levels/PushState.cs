namespace Keepfall.Game;

/// <summary>How far a group of monsters is.</summary>
public enum PushState
{
    Waiting,
    Running,
    Over,
}
