using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody in the ranking of the two-camp activity.</summary>
public sealed class RankItem : TempBase
{
    static readonly Color machines = Color.Parse("#c4622d"), elements = Color.Parse("#1f8fb8");

    public PersonView person = null!;
    public PlaceMark place = null!;
    public Label point = null!;

    /// <summary>Null in the ranking of a single camp.</summary>
    public Label? campName;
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
        campName?.Text = GamePara.GetCampName(row.GetVal("camp", ""));
        campName?.Color = row.GetVal("camp", "") == "right" ? elements : machines;
    }

    public void OnClickItem() => ZUITool.instance!.NewUserInfoDialog(userId);
}
