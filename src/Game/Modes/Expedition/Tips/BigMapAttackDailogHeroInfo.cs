namespace Keepfall.Game;

/// <summary>The heroes that defend a castle, three at a time. Three dots tell of the others: the pointer shows them, a click pages.</summary>
public sealed class BigMapAttackDailogHeroInfo : Component, IPointerEnter, IPointerExit
{
    const int Shown = 3;

    public Button moreHeroBt = null!;
    public SceneObject heroParent = null!;
    public PersonView heroHeadPre = null!;

    /// <summary>The others, over the dots.</summary>
    public SceneObject otherHeroes = null!, otherParent = null!;

    List<int> heroIDList = [];
    int index;

    public void Load(List<int> heroes)
    {
        heroIDList = heroes;
        index = 0;
        Show();
    }

    public void OnPointerEnter(PointerEvent e) => otherHeroes.Active = moreHeroBt.Object.Active;

    public void OnPointerExit(PointerEvent e) => otherHeroes.Active = false;

    protected override void OnWake() => moreHeroBt.Clicked += ShowMoreHero;

    void ShowMoreHero()
    {
        index = index + Shown < heroIDList.Count ? index + Shown : 0;
        Show();
    }

    void Show()
    {
        var page = heroIDList.Skip(index).Take(Shown).ToList();
        Fill(heroParent, page);
        Fill(otherParent, heroIDList.Except(page).ToList());
        moreHeroBt.Object.Active = heroIDList.Count > Shown;
        otherHeroes.Active = false;
    }

    void Fill(SceneObject parent, List<int> heroes)
    {
        foreach (var (head, hero) in parent.Fill(heroHeadPre, heroes)) head.Load(new() { ["roleid"] = hero });
    }
}
