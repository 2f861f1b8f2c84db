using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Follows the tutorial, or breaks it off.</summary>
sealed partial class GameHost
{
    /// <summary>Does what the guides ask until none runs any more.</summary>
    /// <param name="keysAlone">Without the mouse; otherwise without the keys.</param>
    public async Task FollowGuides(bool keysAlone)
    {
        var pupil = NewPupil();
        pupil.keysAlone = keysAlone;
        await LetFollow(pupil, Novice.JudgeNoviceIsNotRunning);
    }

    /// <summary>
    /// Starts a guide on the exploration's map again and again, and breaks it off wherever it waits for something new: in turn the connection is
    /// lost, the player leaves the fight, and he skips the guide. Each time all must be as it was before.
    /// </summary>
    public async Task CutGuide(int guide)
    {
        HashSet<string> known = [];
        while (true)
        {
            await EnterExploration();
            Novice.StartNovice(guide);
            var pupil = NewPupil();
            pupil.obeys = wait => known.Contains(NameOf(wait));
            await LetFollow(pupil, () => Novice.JudgeNoviceIsNotRunning() || Novice.instance is { Waiting: { } wait } && !known.Contains(NameOf(wait)));
            if (Novice.JudgeNoviceIsNotRunning()) break;

            var place = NameOf(Novice.instance!.Waiting!);
            known.Add(place);
            if (known.Count % 3 == 0) Novice.instance.Skip();
            else if (known.Count % 3 == 2 && NFFight.current is { } fight) fight.Quit();
            else Novice.instance.Close();
            await Until(Novice.JudgeNoviceIsNotRunning, "the guide's end");
            // What is loading comes all the same. A fight that begins binds its heroes, too.
            var busyUntil = Time.ExactUnscaled;
            if (!await Within(20, IsCalm)) throw new StepFailedException($"at \"{place}\" guide {guide} leaves {string.Join(", ", GuideRemains.Find())}");

            bool IsCalm()
            {
                if (GuideWait.IsLoading || GuideRemains.Find().Any()) busyUntil = Time.ExactUnscaled;
                return Time.ExactUnscaled > busyUntil + 1;
            }
        }
        await Console.Out.WriteLineAsync($"guide {guide} was cut at {known.Count} waits");
    }

    /// <summary>What a guide waits for there, and the last thing that it has said.</summary>
    static string NameOf(GuideWait wait) => $"{Novice.instance!.Canvas.richTextLabel.Text} {wait.Target?.Object.Name} {wait.IsOver.Method.Name}";

    static GuidePupil NewPupil()
    {
        var pupil = new SceneObject("pupil").Add(new GuidePupil());
        pupil.Object.SurviveScenes();
        return pupil;
    }

    async Task EnterExploration()
    {
        NFFight.current?.Quit();
        await GoBack();
        ZUITool.instance!.SkipWidget(SystemType.关卡);
        await Until(static () => NewPveWidget.instance is { IsBusy: false }, "the exploration's map");
    }

    /// <summary>Lets somebody follow guides, also through fights, and takes him away at the end.</summary>
    async Task LetFollow(GuidePupil pupil, Func<bool> isOver)
    {
        const double Limit = 500;
        try
        {
            NFFight? fight = null;
            while (!isOver())
            {
                if (!await Within(Limit, () => isOver() || HasBegun(fight)))
                    throw new StepFailedException($"guide {Novice.instance?.currentGuideId} didn't end within {Limit} s");
                // The server believes no fight against monsters that is faster than its own clock.
                if (HasBegun(fight)) await Skip(TimeSpan.FromMinutes(1));
                fight = NFFight.current;
            }
        }
        finally
        {
            pupil.Object.Destroy();
        }

        static bool HasBegun(NFFight? last) => NFFight.IsPve && NFFight.current != last;
    }
}
