/*
 * Fills the share card from the player's data whenever it is opened. Open activates the object
 * through the base class, reads the user record, sets the images and labels, and leaves the row of
 * heroes to ShowHeroes. Nothing here listens for changes, so new data shows at the next Open.
 */
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.ZResTool;

namespace Keepfall.Game;

/// <summary>The share card of the player.</summary>
public sealed class ShareUserInfo : ShareBase
{
    /// <summary>
    /// Places 1 to 200 are shown as numbers, anything else as "200+".
    /// </summary>
    const int LastPlace = 200, FirstFrame = 4001;

    public Image head = null!, frame = null!, titleBg = null!, rankIcon = null!;
    public Label playerName = null!, title = null!, place = null!, wins = null!, points = null!, rankName = null!, season = null!, heroCount = null!;
    public Label myInviteID = null!;

    /// <summary>Its children show the heroes with the most wins.</summary>
    public SceneObject heroIcons = null!;

    /// <param name="parameters">The invitation code, or nothing.</param>
    public override void Open(object?[] parameters)
    {
        base.Open(parameters);
        var user = Player.GetUser();
        var (score, titleId) = (user.GetVal("weiwang", 0), user.GetVal("title", 0));
        head.Sprite = GetSprite(AtlasType.playerhead, HeroDisplayItem.LookOf(HeroDisplayItem.PlayedSkin));
        // A missing or zero "headbox" falls back to item 4001.
        frame.Sprite = GetSprite(AtlasType.frame, GamePara.GetItemConf(user.GetVal("headbox", 0) is not 0 and var box ? box : FirstFrame).GetVal("icon", ""));
        titleBg.Sprite = GetTitlePlate(titleId);
        title.Text = GamePara.GetTitle(titleId);
        playerName.Text = user.GetVal("name", "");
        points.Text = score.ToString();
        rankIcon.Sprite = GetRankIcon(score);
        rankName.Text = GamePara.GetDuanWeiUnLockConfig(score).GetVal("name", "").Replace(",", "");
        season.Text = $"S{GamePara.GetCurrentSeasonNum()}";
        wins.Text = user.GetVal("win", 0).ToString();
        heroCount.Text = $"{Player.heroCount}/{GamePara.GetHeroIdAll().Count}";
        // The main rank wins whenever it is within 1 to 200, even over a better second one: 150
        // and 20 give 150. With 0 or 201 the second is taken, and its range is checked below.
        var best = Player.Max_MainRank_ALL_RANKING is >= 1 and <= LastPlace and var main ? main : Player.Max_DAN_RANK_ALL_RANKING;
        // While the rankings are empty, everybody would have the first place.
        place.Text = Player.MainRank_ALL_SERVER_DATA.Count + Player.DAN_RANK_ALL_SERVER_DATA.Count > 0 && best is >= 1 and <= LastPlace
            ? best.ToString()
            : $"{LastPlace}+";
        // Without a code the label is emptied, so none stays from an earlier Open.
        myInviteID.Text = parameters is [var code, ..] ? $"我的邀请码:{code}" : "";
        ShowHeroes();
    }

    void ShowHeroes()
    {
        var heroes = Player.GetHaveHeroIds().OrderByDescending(static id => Player.GetRole(id).GetVal("win", 0)).ToList();
        foreach (var (index, icon) in heroIcons.Children.ToArray().Index())
        {
            // With 3 heroes and 5 icons, the last two icons are switched off; heroes beyond the
            // icons are left out.
            icon.Active = index < heroes.Count;
            if (icon.Active) icon.Get<HeroCard>()!.Show(GamePara.GetRoleDefultSkinId(heroes[index]), Player.GetRole(heroes[index]).GetVal("name", ""));
        }
    }
}
