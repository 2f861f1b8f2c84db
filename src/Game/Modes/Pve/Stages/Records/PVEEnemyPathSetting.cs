using System.Numerics;

namespace Keepfall.Game;

/// <summary>A path of the enemy whose setting is on an object above, in world units. One named 入场路径 brings it in.</summary>
public sealed class PVEEnemyPathSetting : Component
{
    public string pathName = StageValues.EntrancePath;
    public Vector2[] pathList = [];
}
