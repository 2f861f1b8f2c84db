namespace Keepfall.Game;

public static class SkeletonAnimation
{
    /// <summary>Every skeleton moves on once in that many frames; the fight clock raises it when frames take long.</summary>
    public static int SkeletonUpdateInterval = 2;
}
