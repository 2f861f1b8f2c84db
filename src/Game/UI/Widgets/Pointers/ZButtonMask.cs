namespace Keepfall.Game;

/// <summary>A button that shows a mask while it is disabled.</summary>
public sealed class ZButtonMask : ZButton
{
    public SceneObject mask = null!;

    public override void SetEnable(bool enable)
    {
        base.SetEnable(enable);
        mask.Active = !enable;
    }
}
