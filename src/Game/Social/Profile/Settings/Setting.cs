namespace Keepfall.Game;

/// <summary>The settings, on two tabs: the player with what others may do, and the sounds.</summary>
public sealed class Setting : OnceDialog
{
    public AccountPanel accountPanel = null!;
    public SoundPanel soundPanel = null!;
    public UserButton account = null!, sound = null!;

    protected override void OnWake()
    {
        base.OnWake();
        account.OnClickBtn += Show;
        sound.OnClickBtn += Show;
    }

    protected override void OnStart()
    {
        Show(account);
        FadeIn();
    }

    void Show(UserButton tab)
    {
        (tab == account ? sound : account).UnSelected();
        tab.Selected();
        accountPanel.Object.Active = tab == account;
        if (tab == sound) soundPanel.Load();
        else soundPanel.Close();
    }
}
