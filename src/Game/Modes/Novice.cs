namespace Keepfall.Game;

/// <summary>The tutorial under way.</summary>
public sealed class Novice : ZWidget<Novice>
{
    /// <summary>Ends the step and takes the guide off the screen.</summary>
    public void Close() => Object.Destroy();
}
