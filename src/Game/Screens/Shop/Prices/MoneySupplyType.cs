namespace Keepfall.Game;

/// <summary>The currencies that the player can be offered more of; the shop sells them under the same numbers.</summary>
public enum MoneySupplyType
{
    钻石 = 3,
    点券 = 6,
}
