namespace Keepfall.Game;

/// <summary>A finger that points at something, above everything else. There is only one.</summary>
public sealed class FingerDialog : QelSingleton<FingerDialog>
{
    const float BeatTime = .75f, Far = 1.5f;

    public Canvas canvas = null!;
    public UiRect fingerTras = null!;

    /// <param name="layer">The canvas order to draw the finger at.</param>
    public void Open(Transform pointTrans, int layer)
    {
        (canvas.OverrideOrder, canvas.Order) = (true, layer);
        var target = pointTrans is UiRect rect ? rect.GetCenterPos() : pointTrans.Position;
        fingerTras.Position = TrasformTool.WorldPostionToCanvas2(target, ZUITool.instance!.SCanvas);
        fingerTras.StopTweens();
        fingerTras.LocalScale = new(Far);
        fingerTras.Tween(Prop.Scale, new(1), BeatTime).Repeat(kind: LoopKind.Yoyo);
    }

    public void Close() => Object.Destroy();
}
