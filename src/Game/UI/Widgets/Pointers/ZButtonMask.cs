namespace Keepfall.Game;

/// <summary>A button that is covered while it is switched off.</summary>
public sealed class ZButtonMask : ZButton
{
    public SceneObject mask = null!;

    public override void SetEnable(bool enable)
    {
        base.SetEnable(enable);
        mask.Active = !enable;
    }
}
