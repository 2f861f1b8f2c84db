using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's tab of battle records, the newest first. The player's own lie on this device, and can be watched.</summary>
public sealed class BattleInfoPanel : UserInfoPanelBase
{
    public BattleInfoPanelItem infoItem = null!;
    public ScrollView battleInfoScrollRect = null!;

    /// <summary>Says that there are no records.</summary>
    public SceneObject noInfoObj = null!;

    /// <param name="fights">The oldest first, each with "leftdata", "rightdata" and "leftwin".</param>
    public void SetFightLogData(List<Hashtable> fights)
    {
        noInfoObj.Active = fights.Count == 0;
        foreach (var (row, fight) in battleInfoScrollRect.Content.Object.Fill(infoItem, Enumerable.Reverse(fights).ToList())) row.Open(fight);
        battleInfoScrollRect.VerticalPosition = 1;
    }

    protected override void LoadOpen()
    {
        if (!Profile.IsMe) Ask("GetUserFightRecords", fights => SetFightLogData(Records(fights)));
        else if (Show()) SetFightLogData(NFFightSave.GetListFromFile() ?? []);
    }

    protected override void AlreadyOpen()
    {
        base.AlreadyOpen();
        battleInfoScrollRect.VerticalPosition = 1;
    }

    /// <param name="fights">Each is a list of its two sides.</param>
    static List<Hashtable> Records(object? fights) => [.. Sides(fights).OrderBy(static sides => sides[0].GetVal("create_time", 0L)).Select(static sides =>
    {
        const int Draw = 2;
        var isDraw = sides.TrueForAll(static side => side.GetVal("is_win", 0) == 0);
        return new Hashtable { ["leftwin"] = isDraw ? Draw : sides[0]["is_win"], ["leftdata"] = sides[0], ["rightdata"] = sides[1] };
    })];

    static IEnumerable<List<Hashtable>> Sides(object? fights) =>
        (HashtableTool.ToList<object>(fights) ?? []).Select(static fight => HashtableTool.ToList<Hashtable>(fight)!);
}
