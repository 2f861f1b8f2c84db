namespace Keepfall.Game;

/// <summary>A player's profile. Of its tabs only the heroes are open yet.</summary>
public sealed class NewUserInfoDialog : OnceDialog
{
    public HeroInfoPanel heroInfoPanel = null!;
    public Label playerName = null!;

    public int TargetUserId { get; private set; }

    public void Open(int targetId, string name)
    {
        playerName.Text = name;
        TargetUserId = targetId;
        heroInfoPanel.Open();
        FadeIn();
    }
}
