namespace Keepfall.Game;

/// <summary>How a price is paid.</summary>
public enum PriceType
{
    免费,
    金币,
    钻石,
    人民币,
    代币券,
}
