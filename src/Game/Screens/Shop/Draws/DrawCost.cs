using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What one or ten draws cost.</summary>
/// <param name="Count">Before the discount.</param>
/// <param name="Discount">The factor for drawing again.</param>
public readonly record struct DrawCost(UserDataFieldType Field, int Count, decimal Discount, bool IsTickets)
{
    /// <summary>Tickets when the player has enough of them, else the pool's currency.</summary>
    public static DrawCost Of(int pool, int draws) => Player.GetCurrentColletTicketCount(pool) >= draws
        ? new(ZUserData.GetCollectTicketToUserDataFieldType(pool), draws, 1, IsTickets: true)
        : new(pool % 2 == 0 ? UserDataFieldType.钻石 : UserDataFieldType.金币, GamePara.GetCollectCost(pool) * draws,
            draws > 1 ? (decimal)GamePara.collectTenDiscount : 1, IsTickets: false);

    public int Price(bool isRepeat) => isRepeat ? (int)(Count * Discount) : Count;

    /// <summary>For <see cref="ShowAllAwardPanel"/>.</summary>
    public Hashtable ToTable() => new() { ["costToolType"] = Field, ["costCount"] = Count, ["discount"] = Discount };
}
