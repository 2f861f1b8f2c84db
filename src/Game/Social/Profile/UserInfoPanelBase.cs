namespace Keepfall.Game;

/// <summary>A tab of the profile. It loads when it is first shown.</summary>
public abstract class UserInfoPanelBase : Component
{
    bool alreadyOpen;

    public void Open()
    {
        if (alreadyOpen) AlreadyOpen();
        else LoadOpen();
        alreadyOpen = true;
    }

    /// <summary>Loads and shows the tab. Returns the request to the server if there is one.</summary>
    public virtual QelRequest? LoadOpen()
    {
        Object.Active = true;
        return null;
    }

    public virtual void AlreadyOpen() => Object.Active = true;

    public virtual void Close() => Object.Active = false;
}
