namespace Keepfall.Game;

/// <summary>The rules of the two camps, as the server last sent them.</summary>
public sealed class ActivityRule : OnceDialog
{
    public RichText text = null!;

    protected override string OpeningSound => "Form_Open";

    protected override string ClosingSound => "Form_Close";

    public void Load()
    {
        text.Text = Settings.Text("act_rule");
        FadeIn();
    }
}
