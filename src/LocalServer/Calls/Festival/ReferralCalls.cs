/*
 * Lets one account invite another by code. A client first sends the code to VerifyShareNumber,
 * which answers with the inviter's id and name, and then passes that id to AffirmBeInvited.
 * Referrals keeps who invited the player, the friends he invited and the rewards taken.
 */
namespace Keepfall.LocalServer;

/// <summary>Invitation codes between accounts.</summary>
static class ReferralCalls
{
    [Call]
    static object GetShareNumber(Player player) => new { number = InviteCode.Of(player.Id) };

    /// <summary>Tells whose code it is, before the player accepts the invitation.</summary>
    [Call]
    static object VerifyShareNumber(Player player, string code)
    {
        // Check runs before the name is looked up, so a refusal there ends the call without
        // telling whose code it is.
        var inviter = InviteCode.Read(code);
        player.Get<Referrals>().Check(inviter);
        return new { id = inviter, name = player.Realm.GetPlayer(inviter).Name };
    }

    [Call]
    static void AffirmBeInvited(Player player, int inviter) => player.Get<Referrals>().Accept(inviter);

    [Call]
    static Hashtable GetShareInviteAward(Player player, int points) => player.Get<Referrals>().Take(points).ToTable();

    [Call]
    static object RefreshShareInvite(Player player)
    {
        var referrals = player.Get<Referrals>();
        // When no person is found for InvitedBy, the inner table holds only beInvited = 0, so the
        // other keys exist only beside a 1.
        return new
        {
            beInvited = Person.Find(player.Realm, referrals.InvitedBy) is { } inviter
                ? new Hashtable
                {
                    ["beInvited"] = 1, ["id"] = inviter.Id, ["name"] = inviter.Name, ["head"] = inviter.Head, ["headbox"] = inviter.Frame,
                    ["title"] = inviter.Title,
                }
                : new Hashtable { ["beInvited"] = 0 },
            myInvitedSuccessNumber = referrals.Points,
            alreadyGet = referrals.Taken.Join(','),
            myInvited = FriendRow.Of(player, referrals.Friends.Select(static friend => friend.Id)),
        };
    }
}
