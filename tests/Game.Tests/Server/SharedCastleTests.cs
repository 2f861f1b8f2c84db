/*
 * Castles that players build and share are checked through the server's calls: saving edits,
 * uploading for coins, likes, comments and the deletion of an account. Upload pays for and
 * publishes a castle and returns its id, which the tests pass to the later calls. Find searches
 * five pages of 15 entries for an author's castle and throws if it meets two, so it also checks
 * that an author has at most one entry in a list.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public class SharedCastleTests : ServerTest
{
    /// <summary>
    /// Upload grants exactly this much, so a different price would either refuse the upload or
    /// leave coins over.
    /// </summary>
    const int Price = 2000;

    [Fact]
    public void A_thousand_castles_made_by_random_edits_are_saved_as_they_are()
    {
        Restart(veteran: true);
        var ann = LogIn();
        var all = Castles.RulesAt(10);
        var onlyChallenge = Tables.Get("castle_parts").Where(static part => part.Int("classtype") == (int)CastleClassType.PVE).Select(static part => part.Id);
        // The random castles may only use parts that the player owns and that aren't of the PVE
        // class.
        var parts = ann.Read(
            player => all.Parts.Where(part => player.Get<Castles>().HasPart(part.Key)).ExceptBy(onlyChallenge, static part => part.Key).ToDictionary());
        var rules = all with { Parts = parts };
        ann.Refused("InsertCastleComs", """[{"id":7119,"x":6,"y":0}]""", 1, 1);
        // The loop's number is the seed, so a castle that fails can be built again by itself.
        for (var seed = 0; seed < 1000; seed++)
        {
            var text = RandomCastle.Build(rules, seed).Text;
            ann.Call("InsertCastleComs", text, 1, 1);
            Assert.Equal(text, ann.Read(player => player.Get<Castles>().Played.Parts));
        }
    }

    [Fact]
    public void Another_player_finds_an_upload_likes_it_once_and_comments_on_it()
    {
        var (ann, bob) = (LogIn(), LogIn());
        var id = Upload(ann);
        bob.Call("DianzanCastle", id);
        // Bob is refused because he has already liked it, Ann because it is her own.
        foreach (var player in (TestPlayer[])[bob, ann]) player.Refused("DianzanCastle", id);
        bob.Call("PinglunCastle", id, "好看");
        bob.Call("PinglunCastle", id, "真好看");
        var entry = Find(bob, RCType.Hot, ann)!;
        // Bob's second comment took the place of his first, so only one is counted.
        Assert.Equal((1, 1, true, false), (entry.Likes, entry.Comments, entry.IsLiked, Find(ann, RCType.Hot, ann)!.IsLiked));

        var comment = Assert.Single(Rows(ann.Call("GetRecomCastlePinglun", id, 1, 20)));
        ann.Call("DianzanPinglunContent", 3, 1, id, comment["id"]);
        ann.Refused("DianzanPinglunContent", 3, 1, id, comment["id"]);
        Assert.Equal("真好看", Info(ann, id, "hot_pinglun")["content"]);
        Assert.Equal(1, Info(bob, id, "my_pinglun").GetVal("dianzan", 0));
        // Once liked, the comment is shown as the hot one and no longer appears in the list.
        Assert.Empty(Rows(ann.Call("GetRecomCastlePinglun", id, 1, 20)));
    }

    [Fact]
    public void An_upload_is_paid_replaces_the_one_of_its_week_and_leaves_the_contest_with_it()
    {
        var ann = LogIn();
        // Takes all the coins that a new player has, so that the upload is refused for want of
        // them.
        ann.Edit(player => player.Inventory.Pay(ItemId.Coin, player.Inventory.Count(ItemId.Coin)));
        ann.Refused("UpLoadCastle", 1);
        var first = Upload(ann);
        Assert.NotEqual(first, Upload(ann));
        Assert.Equal(0, ann.Count(ItemId.Coin));
        // The second upload of the week removed the first, whose id is now unknown to the server.
        ann.Refused("DianzanCastle", first);

        Server.Skip(TimeSpan.FromDays(7));
        Assert.Null(Find(ann, RCType.EveryWeek, ann));
        // The new week's upload must leave a single entry in the Superior list too, as Find would
        // throw on two.
        Upload(ann);
        Assert.NotNull(Find(ann, RCType.Superior, ann));
    }

    [Theory]
    [InlineData(" ", 1)]
    [InlineData("好", 49)]
    [InlineData("<size=99>好", 1)]
    public void Empty_long_and_tagged_comments_are_refused(string words, int times)
    {
        var ann = LogIn();
        Assert.Equal("不可发送", ann.Refused("PinglunCastle", Upload(ann), string.Concat(Enumerable.Repeat(words, times))));
    }

    /// <summary>
    /// Ann leaves a castle of her own and a comment on Bob's. After the deletion his castle must
    /// still be there, with its count of comments back at 0.
    /// </summary>
    [Fact]
    public void A_deleted_account_leaves_neither_castles_nor_comments()
    {
        var (ann, bob) = (LogIn("ann"), LogIn());
        Upload(ann);
        ann.Call("PinglunCastle", Upload(bob), "好看");
        Server.Transact(realm => realm.Accounts.Delete("ann"));
        Assert.Null(Find(bob, RCType.EveryWeek, ann));
        Assert.Equal(0, Find(bob, RCType.EveryWeek, bob)!.Comments);
    }

    /// <summary>
    /// The id comes from the weekly list, since the upload's answer isn't used. It is clear only
    /// because an earlier upload of the same week is gone.
    /// </summary>
    static int Upload(TestPlayer player)
    {
        player.Grant(ItemId.Coin, Price);
        player.Call("UpLoadCastle", 1);
        return Find(player, RCType.EveryWeek, player)!.Id;
    }

    /// <summary>The author's one entry in a list, over all its pages.</summary>
    static RCEntry? Find(TestPlayer reader, RCType list, TestPlayer author) => Enumerable.Range(0, 5)
        .SelectMany(page => Rows(reader.Call("GetRecomCastle", (int)list, 15 * page + 1, 15 * page + 15)))
        .Select(row => new RCEntry(row)).SingleOrDefault(entry => entry.UserId == author.Id);

    static Hashtable Info(TestPlayer reader, int id, string key) => (Hashtable)reader.Call<Hashtable>("GetRecomCastleInfo", 1, 1, id)[key]!;

    static IEnumerable<Hashtable> Rows(object? list) => ((IEnumerable)list!).Cast<Hashtable>();
}
