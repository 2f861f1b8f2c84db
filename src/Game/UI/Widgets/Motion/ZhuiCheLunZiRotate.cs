namespace Keepfall.Game;

/// <summary>A cart's wheel: it stands until it gets a speed.</summary>
public sealed class ZhuiCheLunZiRotate : Spin
{
    public ZhuiCheLunZiRotate() => Speed = 0;

    /// <summary>Degrees a second.</summary>
    public float RotateSpeed
    {
        get => Speed;
        set => Speed = value;
    }
}
