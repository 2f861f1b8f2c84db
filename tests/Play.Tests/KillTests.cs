/*
 * Buys from a server process until a timer kills it, then starts another on the same folder and
 * compares the save with what the confirmed purchases should have left. Purchases are numbered
 * from 1, and After computes the exact state after any number of them. A killed call may or may
 * not have been saved, so one purchase more than confirmed is allowed, and the next round sends
 * that number again.
 */
using System.Collections;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Play.Tests;

/// <summary>Kills a real "serve" process at random moments during purchases. KEEPFALL_KILLS=200 makes it the long run.</summary>
public sealed class KillTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>
    /// Two purchases cost 61 gems together, so this lasts for some 65 million of them and still
    /// fits in an int.
    /// </summary>
    const int Gems = 2_000_000_000, CoinsForAGem = 50;

    /// <summary>The pool that is drawn from, its price in gems, and after how many draws it guarantees a best card.</summary>
    const int Pool = 2, DrawPrice = 60, Guarantee = 60;

    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    /// <summary>
    /// Made negative for the numbers of reading calls, which so never meet the number of a
    /// purchase.
    /// </summary>
    int reads;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_purchase_is_whole_or_absent_and_none_that_was_confirmed_is_lost()
    {
        var kills = int.Parse(Environment.GetEnvironmentVariable("KEEPFALL_KILLS") ?? "5");
        var coins = MakeRichPlayer();
        var confirmed = 0;
        var savedUnanswered = 0;
        // There is one round more than there are kills: the last only checks what the last kill
        // left, buys once and stops.
        for (var round = 0; round <= kills; round++)
        {
            using var server = GameProcess.Serve(folder, out var address);
            try
            {
                using var client = new WireClient("http://" + address, "ann", "secret");
                var saved = Saved(client);
                Assert.True(saved == After(confirmed) || saved == After(confirmed + 1), $"after {confirmed} confirmed purchases the save has {saved}");
                if (saved != After(confirmed)) savedUnanswered++;

                // The client sends its unanswered call again: it must count once either way.
                Buy(client, ++confirmed);
                Assert.Equal(After(confirmed), Saved(client));
                if (round == kills) break;

                using var killer = new Timer(_ => server.Kill(), null, Random.Shared.Next(1, 250), Timeout.Infinite);
                Assert.True(Record.Exception(KeepBuying) is IOException or ObjectDisposedException);

                void KeepBuying()
                {
                    // The count rises only after Buy returns, so the call that the kill breaks off
                    // stays unconfirmed.
                    for (; ; confirmed++) Buy(client, confirmed + 1);
                }
            }
            finally
            {
                // The process must be gone before the next round opens the same folder, or Dispose
                // deletes it.
                server.Kill();
                server.WaitForExit();
            }
        }
        Assert.Empty(Directory.GetFiles(folder, "*.damaged*", SearchOption.AllDirectories));
        output.WriteLine($"{kills} kills, {confirmed} purchases; {savedUnanswered} kills fell between a commit and its answer");

        (int Gems, int Coins, int DrawsLeft) After(int purchases)
        {
            // Odd purchases are exchanges and even ones draws. After 5 there are 3 exchanges and 2
            // draws: 123 gems less, 150 coins more and 58 draws left. After 60 draws the count is
            // back at 60.
            var draws = purchases / 2;
            var exchanges = purchases - draws;
            return (Gems - exchanges - draws * DrawPrice, coins + exchanges * CoinsForAGem, Guarantee - draws % Guarantee);
        }
    }

    /// <summary>Coins and a draw in turn; a draw is paid for in one row and counted in another.</summary>
    static void Buy(WireClient client, int number)
    {
        if (number % 2 == 1) client.Call(number, "CheckGemWithCoin", CoinsForAGem);
        else client.Call(number, "ChooseSkillPartPrize", Pool, 0, 0, 0);
    }

    (int, int, int) Saved(WireClient client)
    {
        var user = (Hashtable)client.Call(-++reads, "GetUserData")!;
        var pool = (Hashtable)((object?[])client.Call(-++reads, "GetChooseInfo")!)[Pool - 1]!;
        return (user.GetVal("gem", 0), user.GetVal("coin", 0), pool.GetVal("left_num", 0));
    }

    int MakeRichPlayer()
    {
        Assert.Empty(ProjectContent.Open(ConfigFile.BUNDLE));
        Tables.Open(ProjectContent.Bundles);
        // This server in the test's own process is disposed on return, before the first real one
        // opens the folder.
        using var server = new GameServer(new(Path.Combine(folder, "servers"), "key"));
        return server.Transact(realm =>
        {
            var inventory = realm.Accounts.LogIn("ann", "secret", "Ann").Inventory;
            inventory.Grant(ItemId.Gem, Gems - inventory.Count(ItemId.Gem));
            return inventory.Count(ItemId.Coin);
        });
    }
}
