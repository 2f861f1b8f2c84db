/*
 * Checks what the deletion of an account does to a connected player, the database, the guild and
 * the skill comments. One test goes through the request, the delay and DeleteDue; the other calls
 * Accounts.Delete directly and compares counts seen by a second player.
 */
using System.Collections;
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
        // Deletion by itself sends nothing to the open connection; the sign-out comes with the
        // player's next call.
        Assert.DoesNotContain(ann.Pushes, push => push.Method == "CloseCon");

        // As a duel that ends now would.
        ann.Grant(ItemId.Coin, 50);
        ann.Try("GetUserData");
        Assert.Single(ann.Pushes, push => push.Method == "CloseCon");
        Assert.Equal("未登录", ann.Refused("GetUserData"));
        // The coins granted after the deletion must not bring back a record under the old owner
        // id.
        Assert.Equal(0, Server.Transact(realm => realm.Database.Value<int>("SELECT count(*) FROM records WHERE owner = $1", ann.Id)));
    }

    [Fact]
    public void A_deleted_player_leaves_his_guild_and_takes_his_skill_comments_along()
    {
        const int Guild = 1, Skill = 20010;
        var (ann, bob) = (LogIn("ann"), LogIn());
        ann.Call("ApplyJoinUnion", Guild);
        ann.Call("PinglunSkill", Skill, "好用");
        // Bob does the counting, because ann can make no more calls after her deletion.
        Assert.Equal((9, 1), Left());
        Server.Transact(static realm => realm.Accounts.Delete("ann"));
        Assert.Equal((8, 0), Left());

        (int Members, int Comments) Left() =>
            (HashtableTool.ToList<Hashtable>(bob.Call<Hashtable>("GetCurrentUnionData", Guild)["members"])!.Count,
            bob.Call<object[]>("GetSkillPinglunPage", Skill, 1, 10).Length);
    }
}
