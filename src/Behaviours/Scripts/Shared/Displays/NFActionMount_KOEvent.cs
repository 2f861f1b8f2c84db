namespace Keepfall.Game;

/// <summary>The two jolts of the knock-out show; its animation calls them.</summary>
public sealed class NFActionMount_KOEvent : Component
{
    public void Event1() => Shake();

    public void Event2() => Shake();

    static void Shake() => NFCamera.current?.ScreenShake(3, .2f);
}
