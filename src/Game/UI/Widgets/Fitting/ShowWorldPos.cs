namespace Keepfall.Game;

/// <summary>Logs where its object is, for authors.</summary>
public sealed class ShowWorldPos : Component
{
    public void Show() => Log.Info($"{Object.Path}: {Transform.Position}");
}
