namespace Keepfall.LocalServer;

/// <summary>Friendly duels by invitation.</summary>
static class InvitationCalls
{
    [Call]
    static void InviteFriendToFight(Player player, int id, int type)
    {
        Refuse.Unless(type == Invitations.ByFriend, "这个玩法暂未开放");
        player.Realm.Server.Duels.Invitations.Send(player, id);
    }

    [Call]
    static void AcceptFriendToFight(Player player, int id, int type)
    {
        if (type == Invitations.InGuild) player.Realm.Server.Duels.GuildOffers.Accept(player, id);
        else if (type == Invitations.ByFriend) player.Realm.Server.Duels.Invitations.Accept(player, id);
        else if (type == Invitations.Challenge) player.Get<Challenges>().Accept(id);
        else throw new RefusedException(Invitations.Unavailable);
    }

    /// <param name="isChallenge">1 for a resident's challenge.</param>
    [Call]
    static void RefuseFriendToFight(Player player, int id, int isChallenge = 0)
    {
        if (isChallenge == 1) player.Get<Challenges>().Reject(id);
        else player.Realm.Server.Duels.Invitations.Reject(player, id);
    }

    [Call]
    static void CancelInviteFriend(Player player, int id, int type) => player.Realm.Server.Duels.Invitations.Withdraw(player, id);

    /// <summary>
    /// Comes once a minute from the home screen, and more often while a duel shows there. It brings a duel that can be watched, if there is one, and the
    /// server's offers.
    /// </summary>
    [Call]
    static Hashtable? GetUserWatchInfo(Player player)
    {
        player.Get<Visits>().LastSeen = player.Now;
        player.Get<Greetings>().Visit();
        player.Get<HomeMinutes>().Pass();
        // Residents answer applications to their guilds when it catches up.
        player.Get<GuildMembership>();
        var hall = player.Realm.Server.Duels;
        if (hall.FindLive(player) is not { Seats: [var left, var right] } room) return null;
        return new(hall.AddressOf(room, player.Id)) { ["left_id"] = left.Id, ["left_head"] = left.Hero, ["right_id"] = right.Id, ["right_head"] = right.Hero };
    }
}
