namespace Keepfall.LocalServer;

/// <summary>A merchant on his way through the maps.</summary>
/// <param name="Since">Unix seconds at which he came.</param>
/// <param name="Sold">By "shopid", how many the player has bought.</param>
public sealed record ExploreMerchant([property: UnixSeconds] long Since, Dictionary<int, int> Sold);
