using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public class AccountDeletionTests : ServerTest
{
    [Fact]
    public void A_player_who_is_still_connected_is_signed_out_at_his_next_call_and_leaves_no_record()
    {
        var ann = LogIn("ann");
        Server.Transact(static realm => realm.UserCentre.RequestDeletion("ann"));
        Server.Skip(UserCentre.DeletionDelay);
        Server.Transact(static realm => realm.UserCentre.DeleteDue());
        Assert.Empty(ann.Pushes);

        // As a duel that ends now would.
        ann.Grant(ItemId.Coin, 50);
        ann.Try("GetUserData");
        Assert.Equal("CloseCon", Assert.Single(ann.Pushes).Method);
        Assert.Equal("未登录", ann.Refused("GetUserData"));
        Assert.Equal(0, Server.Transact(realm => realm.Database.Value<int>("SELECT count(*) FROM records WHERE owner = $1", ann.Id)));
    }
}
