namespace Keepfall.Game;

/// <summary>The trim of a castle part tells its level: wood, iron from level 4, gold from level 10.</summary>
public static class LevelStyle
{
    const int Iron = 4, Gold = 10;

    public static void Show(SceneObject part, int level)
    {
        var style = level switch { < Iron => "m", < Gold => "t", _ => "j" };
        part.FindBelow<NFActionMountSkeletonSlotDamageShow>(inactiveToo: true)?.SkeletonEffect_Restart(style);
        part.FindBelow<NFActionMount3DInToSceneShow>(inactiveToo: true)?.ModelEffect_Reset(style);
    }
}
