/*
 * Turns one parsed script line into an action on the running game. ScriptPlayer awaits Run for one
 * line after another; Run finds the row of the table with the line's verb, checks the number of
 * arguments and starts the row's delegate, which goes straight to GameHost or to a handler further
 * down. A step that can't be done ends in a StepFailedException, to which the player adds the line
 * and a list of the screen before the script stops. A Sight shows a single frame, so handlers that
 * look for a target build a new one for each look.
 */
using System.Globalization;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Driving;

/// <summary>The lines that a script can have.</summary>
static class Steps
{
    /// <summary>Seconds that "expect" and "absent" wait for animations and answers.</summary>
    const double Moment = 3;

    /// <summary>
    /// The second column is shown by the help and also parsed by Step.Takes, so a change to its
    /// brackets, spaces or dots changes which lines are accepted. Handlers index their required
    /// arguments without a check of their own and rely on it. The row for "restart" does nothing
    /// because ScriptPlayer acts on that verb itself once the step has returned.
    /// </summary>
    static readonly Step[] All =
    [
        new("home", "", "clicks through the launch and the login", static (game, _) => game.EnterHome()),
        new("back", "", "closes screens and pop-ups until home is free", static (game, _) => game.GoBack()),
        new("click", "TARGET [SECONDS]", "waits until it can be reached, and holds it for SECONDS", Click),
        new("twice", "TARGET", "a double click: the second one goes to whatever lies there then", static (game, line) => game.Hand.ClickTwice(line.Target(0))),
        new("drag", "TARGET TARGET|DX,DY [SECONDS]", "pixels right and down; rests for SECONDS at the end", Drag),
        new("key", "KEY [SECONDS]", "Escape, Space, A, 1, LeftControl+A ...", Press),
        new("type", "TEXT...", "into the field that has the focus", static (game, line) => game.Hand.Type(line.Rest)),
        new("wait", "TARGET|SECONDS [LIMIT]", "until it is on the screen, 30 s at most", Wait),
        new("expect", "TARGET", "is on the screen, covered or not", static (game, line) => Expect(game, line.Target(0), Moment)),
        new("absent", "TARGET [LIMIT]", "is not on the screen", Absent),
        new("list", "", "prints the controls and texts that aren't covered", static (_, _) => Console.Out.WriteLineAsync(ScreenList.Of(new Sight()))),
        new("sounds", "", "prints the sounds since the last time, with their seconds", static (game, _) => Console.Out.WriteLineAsync(game.Sounds.Take())),
        new("minute", "LIMIT", "prints how long the game has been played since its start, at most LIMIT", Minute),
        new("shot", "FILE...", "saves a picture, headless too", Shot),
        new("practice", "", "starts the practice fight", static (game, _) => game.Practice()),
        new("deadball", "", "searches for a ball game", static (game, _) => game.DeadBall()),
        new("watch", "PLAYER", "watches the duel of the player with this id", static (game, line) => game.Watch(line.Arguments[0].ToInt())),
        new("invite", "PLAYER", "calls the player with this id to a friendly duel", static (game, line) => game.Invite(line.Arguments[0].ToInt())),
        new("autoplay", "", "the computer plays this fight", static (game, _) => game.Autoplay()),
        new("win", "", "strikes all opponents down until this fight is over", static (game, _) => game.EndFight(won: true)),
        new("lose", "", "the same with the player's side", static (game, _) => game.EndFight(won: false)),
        new("follow", "keys|mouse", "does what the guides of the tutorial ask until none runs any more",
            static (game, line) => game.FollowGuides(line.Rest == "keys")),
        new("cut", "GUIDE", "breaks a guide of the exploration off at each of its waits in turn",
            static (game, line) => game.CutGuide(line.Arguments[0].ToInt())),
        new("call", "METHOD [ARGUMENT]...", "a bare call to the game server", static (game, line) => game.Call(line.Arguments)),
        new("answer", "TEXT...", "is in the answer to the last call", static (game, line) => game.ExpectAnswer(line.Rest)),
        new("skip", "TIME", "moves the server's clock: 90s, 30m, 26h, 7d, or on to the next 12:30, or the next of every 28 days: 2025-01-27/28d",
            static (game, line) => game.Skip(line.Duration(0, game.ServerTime))),
        new("give", "ITEM|points COUNT", "on the server, or takes -COUNT; the client knows after a restart", Give),
        new("count", "EVENT [NUMBER]", "as if it had happened, for tasks: win 3, skill_up, hero_win 100009", Count),
        new("letter", "TITLE [GOODS]", "sends the player a letter; goods as in the tables: 1000100,50|11,1", SendLetter),
        new("code", "CODE GOODS", "the server's owner hands it out", HandOutCode),
        new("logout", "", "returns to the login, as when the connection is lost for good", static (game, _) => game.LogOut()),
        new("restart", "", "kills the program and starts it again", static (_, _) => Task.CompletedTask),
        new("way", "SCREEN TARGET...", "notes what leads from there to another screen: clicks, one after the other", NoteWay),
        new("ways", "DEPTH", "takes all noted ways from home, up to so many in a row, and each time the way back",
            static (game, line) => game.Ways.Take(line.Arguments[0].ToInt())),
        new("help", "", "clicks every help button in reach, and expects an explanation from each", static (game, _) => game.HelpButtons.Try()),
        new("opens", "[KIND]...", "lets an empty dialog wait for each kind that opens by itself: just these come now",
            static (game, line) => game.SelfOpeners.Expect(line.Arguments)),
        new("random", "N", "N clicks, drags and keys on whatever is there", Random),
    ];

    public static string Help => string.Join('\n', All.Select(step => $"{step.Verb + " " + step.Arguments,-36}{step.Meaning}"))
        + "\nA TARGET is a name (okBtn), with names from above it (ShopWidget/okBtn), a \"text\" (also price/\"100\"), the second that fits (okBtn[2])"
        + " or a pixel (@600,300). * and ? are wildcards.";

    /// <summary>
    /// Both checks throw before a task exists, which makes no difference to ScriptPlayer, as it
    /// calls and awaits this within one try block.
    /// </summary>
    public static Task Run(GameHost game, ScriptLine line)
    {
        // The comparison is exact, so "Click" isn't found and the message lists the verbs.
        var step = Array.Find(All, step => step.Verb == line.Verb)
            ?? throw new StepFailedException($"there is no such step; there are: {string.Join(' ', All.Select(step => step.Verb))}");
        return step.Takes(line.Arguments.Length) ? step.Run(game, line) : throw new StepFailedException($"write: {step.Verb} {step.Arguments}");
    }

    static Task Click(GameHost game, ScriptLine line) => game.Hand.Click(line.Target(0), line.Seconds(1, 0));

    /// <summary>
    /// The key names are resolved first, so an unknown one fails before Press is called.
    /// </summary>
    static Task Press(GameHost game, ScriptLine line) => game.Hand.Press(KeysOf(line.Arguments[0]), line.Seconds(1, 0));

    static async Task Drag(GameHost game, ScriptLine line)
    {
        // The start is awaited before the end is looked for, because the screen can change in the
        // meantime.
        var from = await game.Hand.Aim(line.Target(0));
        // The + binds tighter than the ??: an offset that parses is added to the start, while null
        // makes the whole sum null and the word is then looked up as a target.
        var to = from + Target.ParsePixels(line.Arguments[1]) ?? line.Target(1).Place(new Sight());
        // Without an end the throw comes while the arguments are evaluated, so no drag begins.
        await game.Hand.Drag(from, to ?? throw new StepFailedException(line.Target(1).WhyNot(new Sight())), line.Seconds(2, .15));
    }

    /// <summary>
    /// A first word that reads as a number is a pause, and anything else is a target: "wait 2.5"
    /// pauses, "wait okBtn 5" looks for okBtn for up to 5 s. Number takes no sign, so "-1" counts
    /// as a target.
    /// </summary>
    static Task Wait(GameHost game, ScriptLine line) =>
        ScriptLine.Number(line.Arguments[0]) is { } seconds ? game.Wait(seconds) : Expect(game, line.Target(0), line.Seconds(1, 30));

    static async Task Expect(GameHost game, Target target, double seconds)
    {
        // Looking takes longer than a frame.
        const int FramesALook = 3;
        // Counts the calls of the condition, not the looks: calls 0, 3, 6 and so on build a Sight,
        // and the && spares the others that work.
        var frames = 0;
        if (!await game.Within(seconds, () => frames++ % FramesALook == 0 && target.IsShown(new Sight())))
            throw new StepFailedException($"after {seconds} s {target.WhyNot(new Sight())}");
    }

    /// <summary>
    /// One look without the target is enough to pass; it isn't checked whether it stays away.
    /// </summary>
    static async Task Absent(GameHost game, ScriptLine line)
    {
        var target = line.Target(0);
        // The message takes a new look, in which the target may be gone by now; the path is then
        // left empty.
        if (!await game.Within(line.Seconds(1, Moment), () => !target.IsShown(new Sight())))
            throw new StepFailedException($"it is on the screen: {target.Find(new Sight()).FirstOrDefault()?.Path}");
    }

    /// <summary>
    /// "give points 50" calls ChangeWeiwang with 50, and "give 1000100 5" calls GiveItem with both
    /// words. The count goes on as text, so a minus sign is kept.
    /// </summary>
    static Task Give(GameHost game, ScriptLine line) =>
        game.Call(line.Arguments is ["points", var points] ? ["ChangeWeiwang", points] : ["GiveItem", .. line.Arguments]);

    /// <summary>
    /// Without a NUMBER it counts 1.
    /// </summary>
    static Task Count(GameHost game, ScriptLine line) => Change(game, player => player.Get<Tasks>().Count(TaskRow.EventOf(line.Arguments[0]),
        line.Arguments is [_, var number] ? number.ToInt() : 1));

    /// <summary>
    /// Without GOODS the letter is sent with null for its prizes.
    /// </summary>
    static Task SendLetter(GameHost game, ScriptLine line) => Change(game, player =>
        player.Get<Letters>().Send(new(line.Arguments[0], "试信", "这是一封试着寄的信。"), line.Arguments is [_, var goods] ? Prizes.Parse(goods) : null));

    /// <summary>
    /// Writes the whole file anew with this single entry, so a second "code" step replaces the code
    /// of the first.
    /// </summary>
    static Task HandOutCode(GameHost game, ScriptLine line) => File.WriteAllTextAsync(
        Path.Combine(game.Peers?.Options.Folder ?? throw new StepFailedException("it needs the own servers"), GiftCodes.FileName),
        $$"""[{"code": "{{line.Arguments[0]}}", "prize": "{{line.Arguments[1]}}", "until": "2099-01-01", "uses": 0}]""");

    /// <summary>Changes the player on the server.</summary>
    static Task Change(GameHost game, Action<Player> change)
    {
        // The pattern also covers a missing user object; an id of 0 or less counts as not logged
        // in.
        if (game.Peers is not { } peers || ZUserData.instance is not { userId: > 0 } user) throw new StepFailedException("it needs a login at the own servers");
        // The player is looked up by id inside the transaction, so the change is made to the
        // server's player and not to the client's data.
        peers.Server.Transact(realm => change(realm.GetPlayer(user.userId)));
        return Task.CompletedTask;
    }

    static Task Minute(GameHost game, ScriptLine line)
    {
        // The limit is compared with the unrounded value: 630 s are 10.5 minutes, which pass a
        // limit of 11 and fail one of 10.
        var minutes = Time.ExactUnscaled / 60;
        return minutes <= line.Arguments[0].ToInt()
            ? Console.Out.WriteLineAsync(string.Create(CultureInfo.InvariantCulture, $"minute {minutes:0.0}"))
            : throw new StepFailedException($"it is minute {minutes:0} already");
    }

    static Task NoteWay(GameHost game, ScriptLine line)
    {
        // The first word is the screen, and the rest, at least one, are the targets in the order
        // of their clicks. The "ways" step takes them later.
        game.Ways.Add(line.Arguments[0], Array.ConvertAll(line.Arguments[1..], Target.Parse));
        return Task.CompletedTask;
    }

    static Task Shot(GameHost game, ScriptLine line)
    {
        // Rest joins the words again, so a file name with single spaces needs no quotes.
        game.SavePicture(line.Rest);
        return Task.CompletedTask;
    }

    /// <summary>
    /// NumberStyles.None allows digits only, so "-5" and "1.5" fail here, as does a number too
    /// large for an int.
    /// </summary>
    static Task Random(GameHost game, ScriptLine line) => int.TryParse(line.Arguments[0], NumberStyles.None, CultureInfo.InvariantCulture, out var actions)
        ? Monkey.Play(game, actions)
        : throw new StepFailedException($"{line.Arguments[0]} is no count");

    /// <summary>
    /// Keeps the written order, so "LeftControl+A" gives LeftControl and then A; one unknown name
    /// fails them all.
    /// </summary>
    static Key[] KeysOf(string names) => Array.ConvertAll(names.Split('+'), name =>
    {
        // Only a single digit gets the D, as in D1 for "1", because an enum name can't begin with
        // a digit.
        var spelled = name switch { [>= '0' and <= '9'] => "D" + name, "Esc" or "esc" => nameof(Key.Escape), _ => name };
        // Enum.TryParse also accepts numbers as values, so "12" would pass as whichever key has
        // that value; the check of the first character prevents this.
        return spelled is [not (>= '0' and <= '9'), ..] && Enum.TryParse<Key>(spelled, ignoreCase: true, out var key)
            ? key
            : throw new StepFailedException($"there is no key {name}; there are: {string.Join(' ', Enum.GetNames<Key>())}");
    });

    /// <param name="Arguments">As the help shows them: [OPTIONAL], and MANY... words.</param>
    sealed record Step(string Verb, string Arguments, string Meaning, Func<GameHost, ScriptLine, Task> Run)
    {
        public bool Takes(int count)
        {
            // Without RemoveEmptyEntries an empty pattern would give one empty word, and word[0]
            // would throw below.
            var words = Arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Words without a leading bracket are the minimum, and all words the maximum unless
            // the pattern ends in dots. "TARGET [SECONDS]" takes 1 or 2, "METHOD [ARGUMENT]..." 1
            // or more, "[KIND]..." also 0.
            return count >= words.Count(word => word[0] != '[') && (count <= words.Length || Arguments.EndsWith("...", StringComparison.Ordinal));
        }
    }
}
