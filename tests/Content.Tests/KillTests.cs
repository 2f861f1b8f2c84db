/*
 * Checks that purchases survive the sudden death of the server process. The test first makes a
 * player with a known sum in the folder, then starts a server process on that folder in each
 * round, compares the save with the sum that After works out, and buys until a timer kills the
 * process. The counter of confirmed purchases outlives the rounds and also numbers the calls, so a
 * repeated number stands for the same purchase.
 */
using System.Collections;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Content.Tests;

/// <summary>Kills a real "serve" process at random moments during purchases. KEEPFALL_KILLS=200 makes it the long run.</summary>
public sealed class KillTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>
    /// Close to the largest int, 2,147,483,647, so that a long run doesn't use the gems up.
    /// </summary>
    const int Gems = 2_000_000_000, CoinsForAGem = 50;

    /// <summary>
    /// Indexed by how many renames came before; further renames cost the last price.
    /// </summary>
    static readonly int[] renamePrices = [0, 100, 200, 300];

    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    /// <summary>
    /// Counts reads over all rounds, so that no read takes the number of an earlier one.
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
        // The extra last round has no timer: it checks what the last random kill left behind.
        for (var round = 0; round <= kills; round++)
        {
            using var server = GameProcess.Serve(folder, out var address);
            try
            {
                using var client = new WireClient("http://" + address, "ann", "secret");
                var saved = Saved(client);
                // A kill can fall before the commit or between commit and answer, so the save may
                // be one purchase ahead of the count, but not more.
                Assert.True(saved == After(confirmed) || saved == After(confirmed + 1), $"after {confirmed} confirmed purchases the save has {saved}");
                if (saved != After(confirmed)) savedUnanswered++;

                // The client sends its unanswered call again: it must count once either way.
                Buy(client, ++confirmed);
                Assert.Equal(After(confirmed), Saved(client));
                if (round == kills) break;

                using var killer = new Timer(_ => server.Kill(), null, Random.Shared.Next(1, 250), Timeout.Infinite);
                // KeepBuying has no end of its own; the broken connection ends it with one of
                // these exceptions.
                Assert.True(Record.Exception(KeepBuying) is IOException or ObjectDisposedException);

                void KeepBuying()
                {
                    // The count rises after Buy has returned, so an interrupted purchase stays
                    // unconfirmed and the next round sends it again under the same number.
                    for (; ; confirmed++) Buy(client, confirmed + 1);
                }
            }
            finally
            {
                server.Kill();
                // The process must be gone before the next round, or Dispose, touches the folder.
                server.WaitForExit();
            }
        }
        Assert.Empty(Directory.GetFiles(folder, "*.damaged*", SearchOption.AllDirectories));
        output.WriteLine($"{kills} kills, {confirmed} purchases; {savedUnanswered} kills fell between a commit and its answer");

        (int Gems, int Coins, string Name) After(int purchases)
        {
            // Odd numbers are exchanges and even ones renames. After 5 purchases there are 2
            // renames for 0 + 100 gems and 3 exchanges for 3 gems and 150 coins, and the name is
            // "N4".
            var renames = purchases / 2;
            var exchanges = purchases - renames;
            var renameCost = Enumerable.Range(0, renames).Sum(count => renamePrices[Math.Min(count, renamePrices.Length - 1)]);
            return (Gems - exchanges - renameCost, coins + exchanges * CoinsForAGem, renames == 0 ? "Ann" : "N" + renames * 2);
        }
    }

    /// <summary>Coins and a new name in turn; the name is paid for in one table and kept in another.</summary>
    static void Buy(WireClient client, int number)
    {
        if (number % 2 == 1) client.Call(number, "CheckGemWithCoin", CoinsForAGem);
        else client.Call(number, "ChangeNickName", "N" + number);
    }

    (int, int, string) Saved(WireClient client)
    {
        // Reads take negative numbers, -1, -2 and so on, and so can't be mistaken for a purchase,
        // whose numbers are positive.
        var user = (Hashtable)client.Call(-++reads, "GetUserData")!;
        return (user.GetVal("gem", 0), user.GetVal("coin", 0), user.GetVal("name", ""));
    }

    /// <summary>
    /// Runs a server inside the test process and returns the player's first coins, from which After
    /// counts on. That server is disposed on return, before the first process opens the folder.
    /// </summary>
    int MakeRichPlayer()
    {
        Assert.Empty(ProjectContent.Open(ConfigFile.BUNDLE));
        Tables.Open(ProjectContent.Bundles);
        using var server = new GameServer(new(Path.Combine(folder, "servers"), "key"));
        return server.Transact(realm =>
        {
            var inventory = realm.Accounts.LogIn("ann", "secret", "Ann").Inventory;
            // Grants the difference, so the player ends with exactly Gems whatever a new account
            // starts with.
            inventory.Grant(ItemId.Gem, Gems - inventory.Count(ItemId.Gem));
            return inventory.Count(ItemId.Coin);
        });
    }
}
