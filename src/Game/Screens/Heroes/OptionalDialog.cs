/*
 * Offers the heroes missing from the player's collection and reports the chosen id. Open copies a
 * button for each such hero and picks the first at once, so the portrait is filled before any
 * click. Pick keeps heroId, the texts and the marks in step, and Affirm hands heroId to OnSelect.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets the player pick one of the heroes that they don't have.</summary>
// PENDING(heroes): the choice of a skin, and the claims of mail and top-up.
public sealed class OptionalDialog : OnceDialog
{
    public Button selectUnLockheroBtn = null!;
    public SceneObject content = null!;
    public HeroFigure paint = null!;
    public Label heroName = null!, heroTags = null!;

    int heroId;

    public event QelEvent<int>? OnSelect;

    public void Open()
    {
        var owned = ZUserData.instance!.GetHaveHeroIds();
        foreach (var hero in GamePara.GetHeroConfig().Where(hero => !owned.Contains(hero.GetVal("id", 0))))
        {
            var choice = selectUnLockheroBtn.Copy(content);
            var skin = GamePara.GetRoleDefultSkinId(hero.GetVal("id", 0));
            choice.Object.Name = "hero" + hero.GetVal("id", 0);
            choice.Object.Child("icon")!.Get<Image>()!.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, HeroFigure.LookOf(skin));
            choice.Clicked += () => Pick(hero, skin, choice.Object);
            // A heroId of 0 means that nothing is picked yet, so this holds for the first hero and
            // not for later ones.
            if (heroId == 0) Pick(hero, skin, choice.Object);
        }
        FadeIn();
    }

    /// <summary>
    /// The dialog closes before the listeners run, so they can open something else.
    /// </summary>
    public void Affirm()
    {
        Close();
        OnSelect?.Invoke(heroId);
    }

    void Pick(Hashtable hero, int skin, SceneObject picked)
    {
        heroId = hero.GetVal("id", 0);
        heroName.Text = hero.GetVal("name", "");
        heroTags.Text = hero.GetVal("location", "").Replace("|", " · ");
        paint.Show(skin);
        paint.PlayOnce("show");
        foreach (var choice in content.Children) choice.Child("picked")!.Active = choice == picked;
    }
}
