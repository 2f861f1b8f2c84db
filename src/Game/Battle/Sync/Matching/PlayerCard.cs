/*
 * Holds what the cards of the match and versus screens share. MatchingTemp and PlayerTemp pass a
 * user, a hero and a skin to Show, which fills the banner and dresses the figure, and then call
 * SlideIn to bring the parts into view. SkinId stays readable for them afterwards.
 */
namespace Keepfall.Game;

/// <summary>A player's hero over a banner with name and rank, as the match and versus screens show it.</summary>
public abstract class PlayerCard : Component
{
    const int MostStreak = 999, LastRankedPlace = 100;

    public Skeleton rolepaint = null!;
    public Image dan_Image = null!, rank_Image = null!, title_Image = null!;
    public Text playerName_Text = null!, danName_Text = null!, title_Text = null!, kingHonor_Text = null!, winning_Text = null!;

    /// <summary>Prestige, or the wins in a tournament.</summary>
    public Text cupNum = null!;

    public SceneObject winning_UI = null!, kingHonor_Image = null!;

    /// <summary>What slides in: the hero, and the banner.</summary>
    public UiRect roleImgParent_Rect = null!, userUIparent_Rect = null!;

    /// <summary>Offset from which the card's parts slide in, in canvas units; negative on the left.</summary>
    public float distance = -900;

    protected int SkinId { get; private set; }

    protected void Show(FightDataStruct.UserData user, int hero, int skin)
    {
        playerName_Text.Text = ResidentMark.NameOf(user.id, user.name ?? "");
        cupNum.Text = $"{(ZUserData.instance?.matchType == GamePara.FIGHT_TYPE_TROPHY ? user.jbsWins : user.weiwang)}";
        winning_UI.Active = user.winningStreak > 1;
        // At least two digits and at most 999: a streak of 7 reads 07, one of 1200 reads 999.
        winning_Text.Text = $"{Math.Min(user.winningStreak, MostStreak):00}";
        title_Text.Text = GamePara.GetTitle(user.title);
        title_Image.Sprite = ZResTool.GetTitlePlate(user.title);
        danName_Text.Text = GamePara.GetDuanWeiUnLockConfig(user.weiwang).GetVal("name", "").Replace(",", "");
        dan_Image.Sprite = ZResTool.GetRankIcon(user.weiwang);
        // Places 1 to 100 have a tag; 0 or 101 hides the image and skips the sprite lookup.
        rank_Image.Object.Active = user.rankNum is >= 1 and <= LastRankedPlace;
        if (rank_Image.Object.Active) rank_Image.Sprite = ZResTool.GetRankTag(user.rankNum);
        kingHonor_Image.Active = user.seasonKingCount > 0 && GamePara.GetMatchSeasonHonor(user.seasonKingCount) is not null;
        kingHonor_Text.Text = $"{user.seasonKingCount}";

        // A skin of 0 or less gives way to the hero's default. The look is sought under the skin's
        // prefabid, then under the hero's number; if both fail, the figure stays as it was.
        SkinId = skin > 0 ? skin : GamePara.GetRoleDefultSkinId(hero);
        if ((LookOf(GamePara.GetSkinTemplate(SkinId).GetVal("prefabid", "")) ?? LookOf($"{hero}")) is not { } look) return;
        Dress(rolepaint, look);
    }

    public static void Dress(Skeleton figure, Skeleton look)
    {
        figure.Rig = look.Rig;
        figure.SkinName = look.SkinName;
        // Looked up after the new rig is set, so a figure without this animation isn't told to
        // play it.
        if (figure.FindAnimation("Standby") is not null) figure.Play(0, "Standby", loop: true);
    }

    protected Tween SlideIn(UiRect part, float seconds)
    {
        // A tween still running would pull against the new one. The part then jumps to distance at
        // once, so it waits out there during any delay the caller adds.
        part.StopTweens();
        part.AnchoredPosition = part.AnchoredPosition with { X = distance };
        return part.Tween(Prop.AnchoredX, 0, seconds);
    }

    /// <summary>
    /// Reads the skeleton from the template's prototype without creating an object; a missing
    /// template gives null.
    /// </summary>
    static Skeleton? LookOf(string template) =>
        Assets.Load<Template>("fightroles", "fightroles", template, canNull: true)?.Prototype.FindBelow<Skeleton>(inactiveToo: true);
}
