namespace Keepfall.LocalServer;

/// <summary>What the game server does once the user centre has bound a phone or verified a name. It asks the user centre, not the client.</summary>
static class AccountCalls
{
    [Call]
    static Hashtable LockWeskelPhone(Player player)
    {
        var visits = player.Get<Visits>();
        Refuse.If(player.Realm.UserCentre.PhoneOf(player.Realm.Accounts.Of(player)).Length == 0, "请先绑定手机号");
        Refuse.If(visits.PhoneRewarded, "已经领取过绑定奖励了");
        visits.PhoneRewarded = true;
        return player.Inventory.Grant(ItemId.Gem, AuthCodeDialog.Reward).ToTable();
    }

    [Call]
    static void SendRealName(Player player, string account, string token, string channel) =>
        Refuse.Unless(player.Realm.UserCentre.IsVerified(player.Realm.Accounts.Of(player)), "还没有完成实名认证");
}
