/*
 * Fills a hero's share card from his row and the skin the player has on him. Open sets the texts
 * and plays the figure's winning pose at once. If the hero has a web picture, a mask covers the
 * wait until Download puts the picture in the background or, on failure, closes the share dialog.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The share card of a hero: a poster made of his figure, or the picture at the web address in his row.</summary>
public sealed class GetHeroShare : ShareBase
{
    public HeroDisplayItem figure = null!;
    public Label heroName = null!, heroTitle = null!, saying = null!, traits = null!;
    public Image bg = null!;
    public SceneObject NewHeroText_games = null!, loadMask = null!;

    /// <param name="parameters">The hero's id, and whether he is new.</param>
    public override void Open(object?[] parameters)
    {
        base.Open(parameters);
        var id = (int)parameters[0]!;
        var (hero, skin) = (GamePara.GetHeroConfig(id), GamePara.GetSkinTemplate(Player.GetHeroWearSkin(id)));
        // Matches only if a second parameter exists and is true, so passing the id alone hides the
        // mark.
        NewHeroText_games.Active = parameters is [_, true, ..];
        figure.Init(skin.GetVal("id", 0));
        figure.PlayOnce("win");
        heroName.Text = hero.GetVal("name", "");
        heroTitle.Text = skin.GetVal("name", "");
        traits.Text = hero.GetVal("location", "").Replace("|", " · ");
        // Shows the first of the lines parted by "|"; an empty text gives empty quotes.
        saying.Text = $"“{skin.GetVal("dialogue", "").Split('|')[0]}”";
        if (GamePara.GetHeroShareUrl(id) is { } url && url.StartsWith("http", StringComparison.Ordinal)) Download(url);
    }

    void Download(string url)
    {
        loadMask.Active = true;
        ZResTool.GetSpriteByURL(url, checkOldMD5: false).AddListener((code, data) =>
        {
            // The card may be gone before the download ends.
            if (Destroyed) return;
            loadMask.Active = false;
            // After a failure data is no sprite but the message shown below, so the picture
            // becomes null and is hidden.
            bg.Sprite = data as Sprite;
            bg.Object.Active = code == 0;
            if (code == 0) return;
            Ui.ShowMessage($"{data}");
            Ui.CloseShareDialog();
        });
    }
}
