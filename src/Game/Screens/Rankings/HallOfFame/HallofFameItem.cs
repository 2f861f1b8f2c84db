using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One of the best three of a season, with the hero that he played. During the next season everybody can like him once.</summary>
public sealed class HallofFameItem : Component
{
    const int LikeText = 675, LikedText = 676, OverText = 1377;

    public HeroDisplayItem figure = null!;
    public PersonView person = null!;
    public Label points = null!, praiseCount_Text = null!, reward_Text = null!, praiseLater_Text = null!;
    public Image reward_Icon = null!;

    /// <summary>The name plate and likes; what stands there when nobody has the place.</summary>
    public SceneObject plate = null!, nobody = null!;

    /// <summary>The button, and its twin when there is nothing to give.</summary>
    public SceneObject praise_But = null!, praiseLater_But = null!;

    /// <summary>On the button. Each like throws three of them.</summary>
    public SceneObject thumb = null!;

    Hashtable? data;
    int season;

    bool IsLastSeason => season + 1 == GamePara.GetCurrentSeasonNum();

    int Place => data.GetVal("rank_id", 0);

    /// <param name="data">Null if nobody has the place.</param>
    public void Show(int season, Hashtable? data)
    {
        (this.season, this.data) = (season, data);
        plate.Active = figure.Object.Active = data is not null;
        nobody.Active = data is null;
        if (data is null) return;
        figure.Init(GamePara.GetRoleDefultSkinId(data.GetVal("roleid", 0)));
        figure.Loop("victory");
        person.Load(new Hashtable(data) { ["roleid"] = 0 });
        points.Text = RankNumberOrStarLevelShow.Text(data.GetVal("rank_score", 0));
        reward_Icon.Sprite = ZResTool.GetToolIcon(GamePara.rankMembersAwardsToolId);
        reward_Text.Text = $"X{GamePara.rankMembersAwardsCount}";
        ShowLikes();
    }

    public void ClickPraise() => Player.GiveRankLikes(season, Place, () =>
    {
        if (Destroyed) return;
        ThrowThumbs();
        ShowLikes();
    });

    public void ClickPraiseLater() => Ui.ShowMessage(Language.Get(IsLastSeason ? LikedText : OverText));

    public void OpenUserInfo() => Ui.NewUserInfoDialog(data.GetVal("userid", 0));

    void ThrowThumbs()
    {
        for (var side = -1; side <= 1; side++)
        {
            var thrown = thumb.Copy(plate);
            thrown.Transform.Position = thumb.Transform.Position;
            thrown.Rect.Tween(Prop.Anchored, thrown.Rect.AnchoredPosition + new Vector2(side * 40, 90), .6f).WhenDone(thrown.Destroy);
        }
    }

    void ShowLikes()
    {
        var isLiked = IsLastSeason && Player.HallofFameIsLiked(Place);
        praiseCount_Text.Text = $"已有{JExtensioon.ValueToUnit(data.GetVal("add_check_num", 0))}点赞";
        praise_But.Active = IsLastSeason && !isLiked;
        praiseLater_But.Active = !praise_But.Active;
        praiseLater_Text.Text = isLiked ? "已点赞" : Language.Get(LikeText);
    }
}
