using System.Collections;

namespace Keepfall.Game;

/// <summary>An entry in a list of shared castles. Parts that this client doesn't know are left out.</summary>
public sealed class RCEntry(Hashtable data)
{
    readonly Hashtable? castle = data["castledata"] as Hashtable;

    public int Id { get; } = data.GetVal("id", 0);

    public int RankId { get; } = data.GetVal("rank_id", 0);

    public int UserId { get; } = data.GetVal("userid", 0);

    /// <summary>The contest that it took part in.</summary>
    public int Period { get; } = data.GetVal("update_at", 0);

    public int Likes { get; set; } = data.GetVal("dianzan", 0);

    public int Comments { get; set; } = data.GetVal("pinglun", 0);

    public bool IsLiked { get; set; } = data.GetVal("is_dianzan", false);

    public string Author => castle.GetVal("name", "");

    public int Level => castle.GetVal("level", 1);

    public int Pedestal => castle.GetVal("skin", 0);

    public List<PlacedPart> Layout => field ??= CastleTables.Known(RCWidgetTools.Tables(castle?["castle"]).Select(PlacedPart.FromHt));

    public int Cost => CastleTables.Rules.Cost(Layout);
}
