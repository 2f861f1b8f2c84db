namespace Keepfall.Game;

/// <summary>Runs a standalone fight without launcher, servers or window, through the real setup and loading. The content must be open.</summary>
public static class HeadlessFight
{
    /// <summary>Seconds per frame, which is one step of the fight clock.</summary>
    public const double Frame = .04;

    const double LongestStart = 60;

    /// <summary>Loads a fight and plays its opening. The same seed gives the same fight.</summary>
    /// <param name="show">False skips the entrance show.</param>
    public static NFFight Start(FightDataStruct setup, int seed = 1, bool show = true)
    {
        Load(setup, seed, show);
        return Join();
    }

    /// <summary>Only starts the loading. The fight runs as the caller runs frames.</summary>
    public static void Load(FightDataStruct setup, int seed, bool show = true)
    {
        Prepare().userId = setup.idList[0];
        // In the game this type runs on the fight server, so it isn't among those that run alone.
        if (setup.type == GamePara.FIGHT_TYPE_DEADBALL && !LoadingConfig.RunsAlone(setup.type)) GamePara.FIGHT_SINGLE_TYPES.Add(setup.type);
        Rng.Seed(seed);
        NFFight.stopStartShow = !show;
        if (!LoadingConfig.StartFight(setup)) throw new InvalidOperationException("The fight's setup was refused.");
    }

    /// <summary>Plays the loading and the opening of a fight that has been started.</summary>
    public static NFFight Join()
    {
        var previous = NFFight.current;
        if (!RunUntil(() => NFFight.current is { isStartShowOver: true, startCloseMask: true } fight && fight != previous, LongestStart))
            throw new InvalidOperationException("The fight didn't begin.");
        return NFFight.current!;
    }

    /// <summary>Loads the tables, and creates the UI manager and the player that a fight needs.</summary>
    public static ZUserData Prepare()
    {
        if (ZUITool.instance is null) ZUITool.Create();
        var player = SamplePlayer.Enter();
        player.Object.SurviveScenes();
        return player;
    }

    /// <summary>False when the time runs out first.</summary>
    public static bool RunUntil(Func<bool> condition, double seconds)
    {
        for (var left = seconds; !condition(); left -= Frame)
        {
            if (left <= 0) return false;
            World.RunFrame(Frame);
        }
        return true;
    }
}
