/*
 * Checks who may open an account, how a player passes from one account to another, and which names
 * are accepted. Logins and transfers are run straight against the realm inside Server.Transact,
 * while changes of name go through the calls of a logged-in player. Player ids serve as the proof:
 * the same id after a login means that the same player was reached.
 */
using System.Collections;
using System.Text;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class AccountTests : ServerTest
{
    [Fact]
    public void Only_its_own_secret_opens_an_account_and_the_save_does_not_hold_it()
    {
        const string Secret = "a-long-random-secret";
        var id = LogIn("ann", Secret);
        LogIn("bob", "another");
        // Latin1 turns each byte into one character, so binary files can be searched for the
        // secret as well. The server is stopped, so the files are looked at as it leaves them.
        Restart(whileStopped: () => Assert.All(Directory.GetFiles(Folder), file => Assert.DoesNotContain(Secret, File.ReadAllText(file, Encoding.Latin1))));

        Assert.Equal(id, LogIn("ann", Secret));
        // The secret must match exactly; one space at the end is enough to be refused.
        Assert.All(["another", "", Secret + " "], wrong => Assert.Throws<RefusedException>(() => LogIn("ann", wrong)));
    }

    [Fact]
    public void The_folders_owner_gets_the_player_back_after_losing_the_key()
    {
        Server.Transact(realm => realm.Accounts.SetOwner("old", "lost"));
        var id = LogIn("old", "lost");
        // Setting a new owner moves the existing player to the new account, so the id stays the
        // same though the old secret is never given.
        Server.Transact(realm => realm.Accounts.SetOwner("new", "key"));
        Assert.Equal(id, LogIn("new", "key"));
    }

    /// <summary>
    /// The cases cover empty and overlong names, line breaks, markup, a character that reverses the
    /// writing direction, blank filler characters, a symbol, and imitations of system and default
    /// names.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("长", 13)]
    [InlineData("x", 20_000)]
    [InlineData("a\nb", 1)]
    [InlineData("<size=99>a", 1)]
    [InlineData("a\u202Eb", 1)]
    [InlineData("\u3164", 2)]
    [InlineData("★", 1)]
    [InlineData("[系统]", 1)]
    [InlineData("系 統", 1)]
    [InlineData("玩家l0099", 1)]
    public void A_name_that_could_harm_others_is_never_taken(string part, int times)
    {
        var name = string.Concat(Enumerable.Repeat(part, times));
        // A login with a bad name still succeeds but gets a name beginning with 玩家, whereas a
        // later change to that name is refused.
        Assert.StartsWith("玩家", Server.Transact(realm => realm.Accounts.LogIn("new", "secret", name).Name));
        LogIn().Refused("ChangeNickName", name);
    }

    [Fact]
    public void Nobody_can_be_called_like_the_player_beside_him()
    {
        LogIn().Call("ChangeNickName", "Peter己");
        var bob = LogIn();
        // Names are compared by their look: a similar Chinese character, other case, full-width
        // letters, spaces and Cyrillic letters all count as the same. The digit in Peter2己 is a
        // real difference.
        Assert.All(["Peter己", "peter已", "Ｐ.e t é r己", "РЕТЕR己"], name => bob.Refused("ChangeNickName", name));
        bob.Call("ChangeNickName", "Peter2己");
    }

    [Fact]
    public void Who_proves_that_an_account_was_his_takes_its_player_along_and_closes_it()
    {
        var old = LogIn("old", "known to others");
        // The proof is made from the hash of the old secret and the name of the receiving account,
        // so it holds for that receiver alone.
        var proof = GuestAccount.Proof(Accounts.Hash("known to others"), "new");
        var guess = LogIn("new", "key");
        Assert.NotEqual(old, guess);
        // Four attempts that must change nothing: no proof, a proof made out for another receiver,
        // the wrong account to be taken, and an account that doesn't exist.
        foreach (var (account, shown, next) in new[] { ("old", "", "new"), ("old", proof, "thief"), ("new", proof, "new"), ("nobody", proof, "new") })
            Server.Transact(realm => realm.Accounts.TakeOver(account, shown, next));
        Assert.Equal((old, guess), (LogIn("old", "known to others"), LogIn("new", "key")));

        Server.Transact(realm => realm.Accounts.TakeOver("old", proof, "new"));
        Assert.Equal(old, LogIn("new", "key"));
        // The old account is closed for good: neither its former secret nor a new one opens it.
        Assert.All(["known to others", "a new one"], secret => Assert.Throws<RefusedException>(() => LogIn("old", secret)));
    }

    [Fact]
    public void The_first_change_of_name_is_free_and_later_ones_cost_gems_and_must_wait()
    {
        var ann = LogIn();
        ann.Call("ChangeNickName", " 云朵 ");
        // The spaces around the name are cut off, and the 100 gems are untouched by the first
        // change.
        Assert.Equal(("云朵", 100), Seen());
        Server.Skip(TimeSpan.FromHours(71));
        ann.Refused("ChangeNickName", "石榴");
        // 71 + 1 hours make up the full wait of 72, and the second change takes the 100 gems.
        Server.Skip(TimeSpan.FromHours(1));
        ann.Call("ChangeNickName", "石榴");
        Server.Skip(TimeSpan.FromHours(72));
        // The wait is over here, so it is the lack of gems that stops the third change.
        ann.Refused("ChangeNickName", "银叶");
        Assert.Equal(("石榴", 0), Seen());

        (object?, int) Seen() => (ann.Call<Hashtable>("GetUserData")["name"], ann.Count(ItemId.Gem));
    }

    int LogIn(string account, string secret) => Server.Transact(realm => realm.Accounts.LogIn(account, secret).Id);
}
