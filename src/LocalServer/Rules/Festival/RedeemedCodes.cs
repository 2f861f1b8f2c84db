/*
 * Looking and redeeming both go through Find, which refuses a code that this player has used or
 * whose shared count is used up, so Redeem records and grants nothing after a refusal.
 */
namespace Keepfall.LocalServer;

/// <summary>The owner's codes that a player has used.</summary>
[SavedAs("redeemed-codes")]
public sealed class RedeemedCodes : PlayerRecord
{
    public SortedSet<string> Codes { get; } = [];

    /// <summary>What a code would bring.</summary>
    public Prizes Look(string text) => Find(text).Prize;

    public Prizes Redeem(string text)
    {
        var code = Find(text);
        Codes.Add(code.Code);
        var uses = Player.Realm.Shared<CodeUses>().ByCode;
        uses[code.Code] = uses.GetValueOrDefault(code.Code) + 1;
        return Player.Inventory.Grant(code.Prize);
    }

    GiftCode Find(string text)
    {
        var code = Player.Realm.Server.Codes.Find(text, Player);
        Refuse.If(Codes.Contains(code.Code), "这个兑换码已经用过了");
        // Uses of 0 sets no limit; with 3, the fourth player meets a count of 3 and is refused.
        Refuse.If(code.Uses > 0 && Player.Realm.Shared<CodeUses>().ByCode.GetValueOrDefault(code.Code) >= code.Uses, "这个兑换码已经被领完了");
        return code;
    }
}
