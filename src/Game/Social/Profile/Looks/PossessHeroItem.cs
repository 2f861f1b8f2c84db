namespace Keepfall.Game;

/// <summary>A hero who can be shown in the profile.</summary>
public sealed class PossessHeroItem : Component
{
    const int NotOwned = 671;

    public Image heroIcon = null!;
    public Label heroName = null!, selectIndex_text = null!;
    public Button selectSkin_But = null!;

    /// <summary>Lies behind a chosen hero; the badge has his place.</summary>
    public SceneObject chosen = null!, selectIndex_Group = null!, padlock = null!;

    public event Action<int>? OnClick;

    public int heroId { get; private set; }

    public void Open(int id, bool isUnlock)
    {
        heroId = id;
        heroIcon.Sprite = UserInfoHeroImage.HeadOf(id);
        heroIcon.Material = isUnlock ? null : Material.Grey;
        heroName.Text = GamePara.GetHeroConfig(id).GetVal("name", "");
        padlock.Active = !isUnlock;
    }

    /// <param name="place">From 1; 0 if the profile doesn't show him.</param>
    public void SetSelectHero(int place)
    {
        chosen.Active = selectIndex_Group.Active = place > 0;
        selectIndex_text.Text = place.ToString();
    }

    protected override void OnWake() => selectSkin_But.Clicked += () =>
    {
        if (padlock.Active) ScreenServices.Ui.ShowMessage(Language.Get(NotOwned));
        else OnClick?.Invoke(heroId);
    };
}
