namespace Keepfall.Game;

/// <summary>An office of the guild, with its duties and a way to give it to the chosen member.</summary>
public sealed class MemberControllItem : Component
{
    public Label NumberText = null!, contextText = null!, btText = null!;
    public Button controllBT = null!;

    Action? change;

    /// <param name="change">Null for those who can't.</param>
    public void Load(string number, int duties, string label, Action? change)
    {
        this.change = change;
        NumberText.Text = number;
        contextText.Text = Language.Get(duties);
        btText.Text = label;
        controllBT.Object.Active = change is not null;
    }

    protected override void OnWake() => controllBT.Clicked += () => change?.Invoke();
}
