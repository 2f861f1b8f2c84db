/*
 * Passes a client's calls about friends to the player's Friends, to PeopleSearch and to
 * PrivateMessages. Lists of ids become rows through FriendRow, which drops ids that belong to
 * nobody. The calls that change something return nothing, so a client learns of a refusal only
 * through an exception.
 */
namespace Keepfall.LocalServer;

/// <summary>Friends, requests, blocked people and private messages.</summary>
static class FriendCalls
{
    /// <summary>
    /// The values of whose in GetListStatus.
    /// </summary>
    const int OfFriends = 1, OfGuild = 2;

    /// <summary>Asked after each login, so what friends wrote meanwhile follows.</summary>
    [Call]
    static object GetAllFriends(Player player)
    {
        new PrivateMessages(player.Realm).Deliver(player);
        return FriendRow.Of(player, player.Get<Friends>().All);
    }

    /// <summary>
    /// Requests maps the asker's id to his message, which ends up as apply_msg in the row.
    /// </summary>
    [Call]
    static object GetAllApplyFriends(Player player) =>
        from request in player.Get<Friends>().Requests select FriendRow.Of(player, Person.Of(player.Realm.GetPlayer(request.Key)), request.Value);

    [Call]
    static object GetBlackFriendData(Player player) => FriendRow.Of(player, player.Get<Friends>().Blocked);

    /// <summary>The people of the player's guild, or his friends.</summary>
    [Call]
    static object GetListStatus(Player player, int whose)
    {
        // A player without a guild who asks for 2, or anyone who asks for another number such as
        // 3, gets an empty list and no refusal.
        var ids = whose == OfFriends ? player.Get<Friends>().All
            : whose == OfGuild && player.Get<GuildMembership>().Guild is { } guild ? guild.People.Select(static member => member.Id) : [];
        // Clients know friends by "userid" and members of their guild by "id".
        return FriendRow.Of(player, ids).Select(static friend =>
            new { id = friend["id"], userid = friend["id"], status = friend["status"], lastlogout = friend["lastlogout"] });
    }

    [Call]
    static object GetRecommendFriend(Player player) => FriendRow.Of(player, new PeopleSearch(player).Suggest());

    /// <param name="text">#id, or a name or its beginning.</param>
    [Call]
    static object? SearchFriend(Player player, string text) => new PeopleSearch(player).Find(text) is { } person ? FriendRow.Of(player, person) : null;

    [Call]
    static void ApplyAddFriend(Player player, int id, string message = "") => player.Get<Friends>().Ask(id, message);

    [Call]
    static void AgreeFriend(Player player, int id) => player.Get<Friends>().Accept(id);

    [Call]
    static void RefuseFriend(Player player, int id) => player.Get<Friends>().Reject(id);

    [Call]
    static void DeleteFriend(Player player, int id) => player.Get<Friends>().Remove(id);

    [Call]
    static void AddUserBlackList(Player player, int id) => player.Get<Friends>().Block(id);

    /// <summary>
    /// This edits the Blocked collection directly, not through a method of Friends as blocking
    /// does, so a rule for unblocking has to be added here or moved there.
    /// </summary>
    [Call]
    static void RemoveBlackFriend(Player player, int id) => player.Get<Friends>().Blocked.Remove(id);

    [Call]
    static void ChatToChat(Player player, int id, string text) => new PrivateMessages(player.Realm).Send(player, id, text);
}
