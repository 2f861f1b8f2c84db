namespace Keepfall.Game;

/// <summary>A page of the privacy dialog. Pages of fixed text need no subclass.</summary>
public class PrivacySettingBase : Component
{
    protected static PrivacyDialog Dialog => PrivacyDialog.Instance!;

    public virtual void Init() => Object.Active = false;

    public virtual void Open() => Object.Active = true;

    public virtual void Close() => Object.Active = false;
}
