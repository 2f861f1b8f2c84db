using System.Numerics;

namespace Keepfall.Game;

/// <summary>The fight scene's own templates, and the castle maps.</summary>
public sealed class FResTool : QelSingleton<FResTool>
{
    /// <summary>Points at a projectile that has left the screen.</summary>
    public Template? outScreenTipTemplate;

    public static LoadMap GetMapModel(string name) =>
        Assets.Load<Template>("fightmap", "fightmap", name, canNull: true)?.Prototype.Get<LoadMap>()
        ?? throw new QelException("加载不到地图:fightmap/fightmap/" + name);

    public static LoadMap GetMap(string name, Transform parent)
    {
        var map = GetMapModel(name).Object.Copy(parent.Object);
        map.Transform.LocalPosition = Vector3.Zero;
        return map.Get<LoadMap>()!;
    }
}
