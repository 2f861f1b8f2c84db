/*
 * Records a headless duel, then feeds its saved events to the quick playback and times that. The
 * recording is made while the data folder points to a temporary directory, which is deleted before
 * the playback starts.
 */
using System.Diagnostics;
using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The time that catching up on a whole duel takes, in percent of the fight time that it covers.</summary>
sealed class CatchUp : IFigure
{
    const int Seed = 2;

    /// <summary>Thirty times real time.</summary>
    public double Limit => 100 / 30.0;

    public double Measure()
    {
        WholeFight.Play(Seed);
        var recording = new NFFightSave();
        NFFight.OnFightStart += () => NFFightSync.current!.fightSave = recording = NFFightSave.Create(ZUserData.instance!.fightData!, "", 0, 1, default);
        var data = Engine.Files.Data;
        Engine.Files.Data = Directory.CreateTempSubdirectory("keepfall").FullName;
        DuelPlan.Any.Start(Seed).PlayHeadless();
        Directory.Delete(Engine.Files.Data, recursive: true);
        Engine.Files.Data = data;

        NFFightQuickly.SetSaveDatas(Array.Empty<byte[]>());
        // Copied before the playback starts, since the handler above puts a new object into
        // recording at each fight start.
        NFFightQuickly.saveDatas.AddRange(recording.saveDatas);
        var watch = new Stopwatch();
        // The watch starts with the fight, so loading before that doesn't count.
        NFFight.OnFightStart += watch.Start;
        LoadingConfig.StartFight(recording.fightData);
        if (!HeadlessFight.RunUntil(static () => !ZUserData.instance!.isQuickly, 60)) throw new InvalidOperationException("The catch-up didn't end.");
        // 600 seconds of fight caught up in 12 give 2.
        return 100 * watch.Elapsed.TotalSeconds / QelFixedUpdateManager.time;
    }
}
