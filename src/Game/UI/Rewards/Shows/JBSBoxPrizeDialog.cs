namespace Keepfall.Game;

/// <summary>Lists the prizes of something under a title, perhaps with a smaller title and a text.</summary>
public sealed class JBSBoxPrizeDialog : OnceDialog
{
    public Label title_Text = null!, smallTitleText = null!, content = null!;
    public AwardTemp awardTemp = null!;
    public SceneObject awardTemps = null!;

    public void Load(List<Prize> prizes, string title, string smallTitle, string text)
    {
        title_Text.Text = title;
        Show(smallTitleText, smallTitle);
        Show(content, text);
        foreach (var (tile, prize) in awardTemps.Fill(awardTemp, prizes)) tile.Load(prize);
        FadeIn();

        static void Show(Label label, string text)
        {
            label.Text = text;
            label.Object.Active = text.Length > 0;
        }
    }
}
