using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody in the ranking of the two-camp activity.</summary>
public sealed class RankItem : TempBase
{
    static readonly Color machines = Color.Parse("#c4622d"), elements = Color.Parse("#1f8fb8");

    public PersonView person = null!;
    public PlaceMark place = null!;
    public Label point = null!;

    /// <summary>In the ranking of a single camp it has the place among all instead.</summary>
    public Label campName = null!;
    public SceneObject own = null!;

    int userId;

    /// <param name="config">An entry of "CampRankType". Somebody without a place is hidden.</param>
    public override void Load(object config)
    {
        var row = (Hashtable)config;
        Object.Active = row.GetVal("rank", 0) > 0;
        userId = row.GetVal("uid", 0);
        own.Active = userId == ZUserData.instance!.userId;
        person.Load(row);
        place.Show(row.GetVal("rank", 0));
        point.Text = row.GetVal("score", 0).ToString();
        var ofCamp = Object.FindAbove<ActivityRank>() is { ShowsAll: false };
        campName.Text = ofCamp ? $"总第{row.GetVal("all_rank", 0)}名" : GamePara.GetCampName(row.GetVal("camp", ""));
        campName.Color = row.GetVal("camp", "") == "right" ? elements : machines;
    }

    public void OnClickItem() => ZUITool.instance!.NewUserInfoDialog(userId);
}
