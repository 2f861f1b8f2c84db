/*
 * Fills one row for the ranking that RankingDataCenter.Current names, so the same fields mean
 * different things as that changes. In a guild ranking memberid is a guild's id, and its icon and
 * name show; otherwise it is a player's, shown with tier and region. ShowWho switches the parts on
 * or off before it fills them, and the overrides settle whose row it is, its score and its place.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody, or a guild, in the ranking dialog. The player's own one also stands below the list.</summary>
public sealed class RankLineItem : RankingRow
{
    public PersonView person = null!;
    public ResidentMark unionName = null!;
    public Image unionIcon = null!, DanIcon = null!;
    public Label danName = null!, LocationText = null!, noUnion = null!;

    /// <summary>What the score counts: points, or what guilds collect.</summary>
    public SceneObject cup = null!, merit = null!, mine = null!;

    static RankingDisplayType Type => RankingDataCenter.Current.CurrentRankingDisplayType;

    static bool OfGuilds => Type == RankingDisplayType.Union;

    int memberid => data.GetVal("memberid", 0);

    /// <summary>
    /// A player without a guild gets id 0 here, as does a row without memberid; the zero check
    /// keeps the two from matching.
    /// </summary>
    protected override bool IsOwn => memberid != 0 && memberid == (OfGuilds ? Player.GetUnionFormation(canNull: true).GetVal("id", 0) : Player.userId);

    protected override Color OwnColor => Color.Parse("#feeed5");

    protected override string ScoreText => Score.ToString();

    /// <summary>
    /// Null if the entry has a place. With a minimum of 1000 and a greatest place of 100, an
    /// unplaced 900 reads "未上榜" and an unplaced 1200 reads "100+".
    /// </summary>
    protected override string? PlaceText =>
        data.GetVal("rank", 0) > 0 ? null : Score < RankingDataCenter.Current.MinimumReqyurenments ? "未上榜" : RankingDataCenter.RankMaxValue + "+";

    int Score => data.GetVal("score", 0);

    protected override void ShowWho()
    {
        mine.Active = IsOwn;
        // In a guild ranking, id 0 means there is no guild, so noUnion replaces place and score.
        var hasGuild = !OfGuilds || memberid != 0;
        noUnion.Object.Active = !hasGuild;
        place.Object.Active = point.Object.Active = hasGuild;
        person.Object.Active = DanIcon.Object.Active = LocationText.Object.Active = !OfGuilds;
        unionName.Object.Active = unionIcon.Object.Active = OfGuilds && hasGuild;
        danName.Object.Active = Type == RankingDisplayType.PlayerShowDan;
        cell!.Object.Active = danName.Object.Active;
        cup.Active = RankingDataCenter.Current.IsShowIcon;
        merit.Active = OfGuilds && hasGuild;
        if (OfGuilds)
        {
            unionIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.unionicon, data.GetVal("icon", ""), canNull: true);
            unionName.ShowGuild(memberid, data.GetVal("name", ""));
            unionName.Color = NameColor;
            return;
        }
        person.Load(data);
        person.playerName!.Color = NameColor;
        var tier = GamePara.GetDuanWeiUnLockConfigByJieWei2(data.GetVal("duanwei_id", 1));
        DanIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.rankicon, tier.GetVal("icon", ""));
        danName.Text = tier.GetVal("name", "").Replace(",", "");
        LocationText.Text = data.GetVal("position", "") is { Length: > 0 } position ? position : "未知";
    }

    protected override void OpenProfile()
    {
        if (memberid == 0) return;
        if (OfGuilds) Ui.CurrentUnionInfoDialog(memberid);
        else Ui.NewUserInfoDialog(memberid);
    }
}
