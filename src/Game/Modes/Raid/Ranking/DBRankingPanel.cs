using System.Collections;

namespace Keepfall.Game;

/// <summary>Who has done how much damage today.</summary>
public sealed class DBRankingPanel : DBPanelBase
{
    public Label text_rank = null!, text_harm = null!, text_name = null!;

    /// <summary>Its rows are <see cref="DBRankItem"/>s.</summary>
    public VScrollLoop group = null!;

    /// <param name="data">Null until the server has answered.</param>
    public void Load(Hashtable? data)
    {
        var user = data?["user"] as Hashtable;
        text_name.Text = user.GetVal("name", "");
        text_harm.Text = user.GetVal("score", "0");
        text_rank.Text = DBWidget.PlaceText(user.GetVal("rank", 0));
        group.SetDataList(data.GetValList<Hashtable>("all", []));
    }
}
