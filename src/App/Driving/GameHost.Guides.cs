using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Follows the tutorial.</summary>
sealed partial class GameHost
{
    /// <summary>Does what the guides ask until none runs any more.</summary>
    /// <param name="keysAlone">Without the mouse; otherwise without the keys.</param>
    public async Task FollowGuides(bool keysAlone)
    {
        const double Limit = 500;
        var pupil = new SceneObject("pupil").Add(new GuidePupil { keysAlone = keysAlone });
        pupil.Object.SurviveScenes();
        try
        {
            for (NFFight? fight = null; !Novice.JudgeNoviceIsNotRunning();)
            {
                if (!await Within(Limit, () => Novice.JudgeNoviceIsNotRunning() || HasBegun(fight)))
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
