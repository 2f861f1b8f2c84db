namespace Keepfall.Game;

/// <summary>A tab of the profile. It loads once, when it is first opened, and shows itself when its data has come.</summary>
public abstract class UserInfoPanelBase : Component
{
    bool isOpen, alreadyOpen;

    protected NewUserInfoDialog Profile => field ??= Object.FindAbove<NewUserInfoDialog>()!;

    public void Open()
    {
        isOpen = true;
        if (alreadyOpen) AlreadyOpen();
        else LoadOpen();
    }

    /// <summary>Loads the tab again, or when it is next opened.</summary>
    public void ResetOpen()
    {
        alreadyOpen = false;
        if (isOpen) LoadOpen();
    }

    public virtual void Close()
    {
        isOpen = false;
        Object.Active = false;
    }

    /// <summary>Gets the data. When it is there, <see cref="Show"/> decides whether the tab shows it.</summary>
    protected abstract void LoadOpen();

    /// <summary>Shows the tab again with what it has.</summary>
    protected virtual void AlreadyOpen() => Object.Active = true;

    /// <summary>Shows the tab. False if the player has left it meanwhile: it then loads again when he comes back.</summary>
    protected bool Show()
    {
        if (Destroyed || !isOpen) return false;
        return Object.Active = alreadyOpen = true;
    }

    /// <summary>
    /// Calls the server about the profile's player. After a failure the tab stays empty until it is opened again; a profile that has shown nothing yet,
    /// as one that isn't open to everybody, closes.
    /// </summary>
    protected void Ask(string method, Action<object?> show) => ZServer.instance!.CallWithoutDialog(method, (code, data) =>
    {
        if (code == 0)
        {
            if (Show()) show(data);
            return;
        }
        ZUITool.instance?.ShowMessage($"{data}");
        if (!Destroyed && !Array.Exists(Profile.infoPanels, static panel => panel.alreadyOpen)) Profile.CLose();
    }, Profile.TargetUserId);
}
