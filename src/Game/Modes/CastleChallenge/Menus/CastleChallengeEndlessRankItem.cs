using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>A place in the ranking of an endless level.</summary>
public sealed class CastleChallengeEndlessRankItem : Component, IVScrollLoopItem
{
    public Label nameText = null!, rankNumberText = null!, numberText = null!;

    /// <summary>The medal of the first three.</summary>
    public Image rankNumberBG = null!;

    public Sprite[] medals = [];

    /// <summary>Places are whole numbers; between 0 and 1 it is the share of players that are better, and 0 none.</summary>
    public static string PlaceText(float rank) => rank switch
    {
        >= 1 => rank.ToString("0", CultureInfo.InvariantCulture),
        > 0 => $">{MathF.Round(rank * 100)}%",
        _ => "未参与",
    };

    public void Load(Hashtable rankData)
    {
        var rank = rankData.GetVal("rank", 0f);
        nameText.Text = rankData.GetVal("name", "");
        numberText.Text = rankData["score"]?.ToString() ?? "0";
        rankNumberBG.Object.Active = rank is 1 or 2 or 3;
        if (rankNumberBG.Object.Active) rankNumberBG.Sprite = medals[(int)rank - 1];
        rankNumberText.Text = rankNumberBG.Object.Active ? "" : PlaceText(rank);
        rankNumberText.Size = rank >= 1 ? 22 : 15;
    }

    public void ItemShow(LoopData entry) => Load((Hashtable)entry.Data!);

    public void ItemHidden(LoopData entry) { }
}
