/*
 * Fills a list row for one player. The base class's Load keeps the record in data, sets colours,
 * place and points, and then calls ShowWho here for the portrait, name and tier.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>A player in the ranking list.</summary>
public class RankPlayerTemp : RankingRow
{
    const int LongestName = 6;

    public PersonView person = null!;
    public Image rankIcon = null!;
    public Label duanweiName = null!;

    int userId => data.GetVal("userid", 0);

    protected override bool IsOwn => userId == ZUserData.instance!.userId;

    /// <summary>How many players are behind.</summary>
    protected override string OutsideText(float share) => string.Create(CultureInfo.InvariantCulture, $"{(1 - share) * 100:0.##}%");

    protected override void ShowWho()
    {
        // A missing or empty "user_name" falls back to "name".
        var name = data.GetVal("user_name", "") is { Length: > 0 } own ? own : data.GetVal("name", "")!;
        var points = data.GetVal("weiwang", 0);
        person.Load(data);
        // It follows person.Load, so the shortened name is the one that stays in the label.
        person.playerName!.Text = name.Shorten(LongestName, kept: LongestName);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        duanweiName.Text = MWCupAward.RankName(points);
    }

    protected override void OpenProfile() => ZUITool.instance!.NewUserInfoDialog(userId);
}
