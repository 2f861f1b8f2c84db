namespace Keepfall.Game;

/// <summary>Turns by one degree a second.</summary>
public sealed class ZAutoRotate : Spin
{
    public ZAutoRotate() => Speed = 1;
}
