/*
 * Lets the player pick heroes for the profile by clicking their tiles. Open copies the shown
 * heroes into a working list and keeps the given array for comparison. Each click changes the list
 * and renumbers the tiles. Confirming calls the server only if the list has heroes and differs
 * from the start.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Chooses the heroes that the player's profile shows, in their order. Every way out confirms.</summary>
public sealed class PossessHeroDisplayDialog : Component
{
    const int SelectCount = 2, KeepsOne = 672;

    public CanvasGroup group = null!;
    public PossessHeroItem heroItem = null!;
    public SceneObject content = null!;

    readonly List<int> display_Hero = [];
    int[] originDisplay_Hero = [];
    List<PossessHeroItem> possessHeroItems = [];

    /// <param name="shown">The heroes that the profile shows now.</param>
    public void Open(int[] shown)
    {
        originDisplay_Hero = shown;
        display_Hero.AddRange(shown);
        var owned = Player.GetHaveHeroIds();
        // False sorts before true, so owned heroes come first; the stable sort keeps the given
        // order within both groups.
        var heroes = GamePara.GetHeroIdAll().OrderBy(hero => !owned.Contains(hero)).ToList();
        possessHeroItems = content.Fill(heroItem, heroes.Count);
        foreach (var (item, hero) in possessHeroItems.Zip(heroes))
        {
            item.Open(hero, owned.Contains(hero));
            item.OnClick += SwitchDisplayHero;
        }
        ShowOrder();
    }

    public void SwitchDisplayHero(int hero)
    {
        if (!display_Hero.Remove(hero))
        {
            // With two chosen, a third replaces the earliest: [A, B] and a click on C give [B, C].
            if (display_Hero.Count == SelectCount) display_Hero.RemoveAt(0);
            display_Hero.Add(hero);
        }
        ShowOrder();
    }

    public void OnClickAffirm()
    {
        if (display_Hero.Count == 0) Ui.ShowMessage(Language.Get(KeepsOne));
        // Order counts here, so [A, B] turned into [B, A] is sent too.
        if (display_Hero.Count == 0 || display_Hero.SequenceEqual(originDisplay_Hero)) Close();
        else Player.CheckUserRoles(display_Hero.Join(','), () =>
        {
            Player.FlushUserInfo();
            this.Live()?.Close();
        });
    }

    protected override void OnStart()
    {
        ZSoundTool.PlaySound("Panel_Open");
        group.FadeIn();
    }

    void ShowOrder()
    {
        // IndexOf gives -1 for a hero who isn't chosen, so he gets place 0 and no badge.
        foreach (var item in possessHeroItems) item.SetSelectHero(display_Hero.IndexOf(item.heroId) + 1);
    }

    void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        group.BlocksRaycasts = false;
        group.FadeOut().WhenDone(Object.Destroy);
    }
}
