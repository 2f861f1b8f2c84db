namespace Keepfall.Game;

public static class EffectManager
{
    /// <summary>The share of the fire-and-forget effects that may be alive at once; the fight clock lowers it when frames take long.</summary>
    public static float MAX_NO_RET_EFF_COUNT_RATE = 1;
}
