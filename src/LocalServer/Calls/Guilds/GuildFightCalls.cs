namespace Keepfall.LocalServer;

/// <summary>A member's offer to fight any other of the guild.</summary>
static class GuildFightCalls
{
    [Call]
    static void AskFight(Player player) => player.Realm.Server.Duels.GuildOffers.Make(player);

    [Call]
    static void CancelFight(Player player) => player.Realm.Server.Duels.GuildOffers.Withdraw(player);
}
