namespace Keepfall.Game;

/// <summary>A player's profile. Of its tabs only the heroes are open yet.</summary>
public sealed class NewUserInfoDialog : OnceDialog
{
    public HeroInfoPanel heroInfoPanel = null!;
    public Label playerName = null!;

    /// <summary>Only in the player's own profile.</summary>
    public SceneObject editNameBut = null!;

    public int TargetUserId { get; private set; }

    public void Open(int targetId, string name)
    {
        playerName.Text = ResidentMark.NameOf(targetId, name);
        TargetUserId = targetId;
        editNameBut.Active = targetId == ZUserData.instance?.userId;
        heroInfoPanel.Open();
        FadeIn();
    }

    public void EditName() => ZUITool.instance?.EditName(() => this.Live()?.playerName.Text = ZUserData.instance!.GetUser().GetVal("name", ""));
}
