namespace Keepfall.Game;

/// <summary>Logs where a rectangle is in the world.</summary>
public sealed class WSSTest : Component
{
    public UiRect cube = null!;

    public void Test() => Log.Info($"{cube.Parent!.PointToWorld(cube.LocalPosition)}");
}
