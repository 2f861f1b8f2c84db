/*
 * Fills a list row for one guild from the record that the base class's Load has kept, with the
 * guild's id deciding both the marking and the profile that a click opens.
 */
namespace Keepfall.Game;

/// <summary>A guild in the ranking list.</summary>
public sealed class RankUnionTemp : RankingRow
{
    public Image unionIcon = null!;
    public ResidentMark unionName = null!;

    int unionId => data.GetVal("guild_id", 0);

    /// <summary>
    /// A player without a guild gets null here, so no row is marked as his.
    /// </summary>
    protected override bool IsOwn => ZUserData.instance!.GetUnionFormation(canNull: true) is { } guild && guild.GetVal("id", 0) == unionId;

    protected override void ShowWho()
    {
        unionIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.unionicon, data.GetVal("icon", ""), canNull: true);
        unionName.ShowGuild(unionId, data.GetVal("name", ""));
    }

    protected override void OpenProfile() => ZUITool.instance!.CurrentUnionInfoDialog(unionId);
}
