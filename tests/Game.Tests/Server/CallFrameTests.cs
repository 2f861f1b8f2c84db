/*
 * Tests the frame that the server puts around each call, by means of calls made for the purpose.
 * The constructor registers the methods marked as calls further down, and the tests send them by
 * name through a test player. Spend and Gift change the realm so that a repeat or a rollback
 * shows, while Echo and Shapes show how arguments and answers are converted. Diary shows how a
 * record is begun, brought up to date and stored.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>What holds for every call: checked arguments, one transaction, stored answers, pushes after the commit.</summary>
public sealed class CallFrameTests : ServerTest
{
    readonly TestPlayer ann;

    public CallFrameTests()
    {
        // The calls must be registered before a test sends one. xUnit makes a new instance for
        // each test case, so each starts from here.
        Server.Calls.Add(typeof(CallFrameTests));
        ann = LogIn("Ann");
    }

    /// <summary>
    /// The order matters: Gift is sent the number, and the answer of Shapes is expected to hold
    /// Exception as 2.
    /// </summary>
    public enum Ending
    {
        Success,
        Refusal,
        Exception,
        AnswerTooLong,
    }

    /// <summary>
    /// Each row holds arguments for Echo and its answer, or null for a refusal. In the first, the
    /// int and the byte in the list add up to 7 and the omitted text becomes "none"; in the second,
    /// an explicit null leaves the text empty. A long passes for an int if it fits: 1L does, 1L
    /// &lt;&lt; 40 does not.
    /// </summary>
    public static TheoryData<object?[], string?> ArgumentCases => new()
    {
        { [1, 2, new object[] { 3, (byte)4 }], "1 2 7 none" },
        { [1L, 2.5f, Array.Empty<object>(), null], "1 2.5 0 " },
        { [1, 2], null },
        { [1, 2, Array.Empty<object>(), "a", "b"], null },
        { ["1", 2, Array.Empty<object>()], null },
        { [1.5f, 2, Array.Empty<object>()], null },
        { [1L << 40, 2, Array.Empty<object>()], null },
        { [null, 2, Array.Empty<object>()], null },
        { [1, float.NaN, Array.Empty<object>()], null },
        { [1, 2, new object[] { "3" }], null },
    };

    [Theory, MemberData(nameof(ArgumentCases), DisableDiscoveryEnumeration = true)]
    public void Arguments_must_fit_the_parameters(object?[] arguments, string? answer)
    {
        if (answer is null) Assert.StartsWith("参数错误", ann.Refused(nameof(Echo), arguments));
        else Assert.Equal(answer, ann.Call(nameof(Echo), arguments));
    }

    [Theory]
    [InlineData(Ending.Success)]
    [InlineData(Ending.Refusal)]
    [InlineData(Ending.Exception)]
    [InlineData(Ending.AnswerTooLong)]
    public void A_call_changes_everything_or_nothing(Ending ending)
    {
        var bob = LogIn("Bob");
        // This count stands for Bob's gems too, as both players are new.
        var gems = ann.Count(ItemId.Gem);
        _ = Record.Exception(() => ann.Try(nameof(Gift), bob.Id, (int)ending));
        var pushes = bob.Pushes.Count;

        Restart();
        // Reading after the restart shows what was stored, not what the first server held in
        // memory.
        var seen = Server.Transact(realm => (
            realm.GetPlayer(ann.Id).Inventory.Count(ItemId.Gem), realm.GetPlayer(bob.Id).Inventory.Count(ItemId.Gem), realm.GetPlayer(ann.Id).Name, pushes));
        Assert.Equal(ending == Ending.Success ? (gems - 10, gems + 10, "Giver", 1) : (gems, gems, "Ann", 0), seen);
    }

    [Fact]
    public void A_call_sent_again_gets_its_answer_but_a_new_login_does_not()
    {
        var gems = ann.Count(ItemId.Gem);
        Assert.Equal(gems - 1, ann.Call(nameof(Spend)));
        // Running the call again would give gems - 2, so gems - 1 proves that the stored answer
        // came back.
        Assert.Equal((0, gems - 1), ann.Resend());

        // The new client numbers its calls as the old one did.
        Assert.Equal(gems - 2, LogIn("Ann").Call(nameof(Spend)));
        Assert.Equal("CloseCon", Assert.Single(ann.Pushes).Method);
        Assert.Equal("未登录", ann.Refused(nameof(Spend)));
    }

    [Fact]
    public void Records_begin_once_catch_up_with_the_clock_and_keep_only_their_state()
    {
        ann.Edit(player => player.Get<Diary>().Pages.Add((3, 4)));
        Server.Skip(TimeSpan.FromHours(26));
        Restart();
        Server.Transact(realm =>
        {
            var diary = realm.GetPlayer(ann.Id).Get<Diary>();
            Assert.Equal([(1, 2), (3, 4)], diary.Pages);
            // Begin's page is there once, so loading a stored record does not run Begin again. The
            // first date counts one day, and 26 hours later the next date makes it two.
            Assert.Equal((2, new DateOnly(2027, 1, 7)), (diary.Days, diary.Day));
        });
    }

    /// <summary>
    /// The dictionary's key becomes a string, the enum its number, and the prize a text of item and
    /// amount.
    /// </summary>
    [Fact]
    public void Answers_take_the_forms_that_clients_read() => Assert.Equal(
        """[[1,2],{"7":2},"1000100,5",0.5]""", HashtableTool.ToCompactJson(ann.Call<Hashtable>(nameof(Shapes))["all"]));

    [Fact]
    public void Development_calls_exist_only_on_a_development_server()
    {
        ann.Call(nameof(Cheat));
        using var plain = new GameServer(new(Path.Combine(Folder, "plain"), "key"));
        // Both servers get the same class, so only the mark on Cheat can make the difference.
        plain.Calls.Add(typeof(CallFrameTests));
        new TestPlayer(plain, "Bob").Refused(nameof(Cheat));
    }

    /// <summary>
    /// Invariant formatting keeps the point in 2.5 whatever the machine's culture is.
    /// </summary>
    [Call]
    static string Echo(int whole, float part, int[] list, string? text = "none") => FormattableString.Invariant($"{whole} {part} {list.Sum()} {text}");

    [Call]
    static object Shapes() =>
        new { all = new object[] { new[] { 1, 2 }, new Dictionary<int, Ending> { [7] = Ending.Exception }, new Prizes(ItemId.Coin, 5), 0.5 } };

    [Call(Development = true)]
    static void Cheat() { }

    [Call]
    static int Spend(Player player)
    {
        player.Inventory.Pay(ItemId.Gem, 1);
        return player.Inventory.Count(ItemId.Gem);
    }

    /// <summary>
    /// Makes its changes and its push before it ends, so that each failure leaves something to
    /// undo. With AnswerTooLong the method itself succeeds, and only its 70,000 bytes are too many.
    /// </summary>
    [Call]
    static byte[] Gift(Player player, int to, Ending ending)
    {
        var friend = player.Realm.GetPlayer(to);
        player.Inventory.Pay(ItemId.Gem, 10);
        player.Rename("Giver");
        friend.Inventory.Grant(ItemId.Gem, 10);
        friend.Push("Gift");
        Refuse.If(ending == Ending.Refusal, "no");
        return ending == Ending.Exception ? throw new InvalidOperationException() : new byte[ending == Ending.AnswerTooLong ? 70_000 : 1];
    }

    [SavedAs("test-diary")]
    sealed class Diary : PlayerRecord
    {
        public List<(int, int)> Pages { get; } = [];

        public DateOnly Day { get; private set; }

        public int Days { get; private set; }

        public int Computed => throw new InvalidOperationException($"Saving must not read this; day {Day}.");

        protected override void Begin() => Pages.Add((1, 2));

        /// <summary>
        /// Counts a date once however often it runs, because Day then equals today. On the first
        /// run Day is still the default date, which lies before any today.
        /// </summary>
        protected override void CatchUp()
        {
            if (Day < Player.Today) Days++;
            Day = Player.Today;
        }
    }
}
