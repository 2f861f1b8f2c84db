/*
 * Records duels with NFFightSave and checks that a saved fight comes to the same end, both when
 * replayed and when caught up. Record plays an uneven duel, attaches a save as the fight starts
 * and returns the final FightState, which the tests compare with the state after the second run.
 * The others cover the files: how many are kept, which are refused and where a path from outside
 * may lead. Each test works in a temporary folder of its own, deleted in Dispose.
 */
using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class RecordingTests : FightTest
{
    /// <summary>
    /// C# runs field initializers before the base constructor, so Files.Data already points to the
    /// temporary folder when FightTest sets itself up.
    /// </summary>
    readonly string folder = Files.Data = Directory.CreateTempSubdirectory("keepfall").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_replay_ends_as_its_fight_did()
    {
        var played = Record();
        var original = Fight;
        Assert.True(NFFightSave.Replay(NewestReplay()));
        // The recorded fight has ended too and would meet the condition at once, hence the
        // comparison with the original.
        PlayUntil(() => NFFight.current is { fightEnd: true } replay && replay != original, 300);
        Assert.Empty(FightState.Differences(played, FightState.Of(Fight)));

        // Shows that the comparison can find a difference at all. Without this, the empty list
        // above might only mean that nothing was compared.
        Left.hp += 100;
        Assert.StartsWith("left health", Assert.Single(FightState.Differences(played, FightState.Of(Fight))));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Catching_up_reaches_the_state_of_the_fight_in_one_frame()
    {
        var played = Record();
        var (original, save) = (Fight, NFFightSave.GetFromFile(NewestReplay())!);
        NFFightQuickly.SetSaveDatas(Array.Empty<byte[]>());
        NFFightQuickly.saveDatas.AddRange(save.saveDatas);
        LoadingConfig.StartFight(save.fightData);
        PlayUntil(() => NFFight.current is { fightEnd: true } again && again != original);
        Assert.Empty(FightState.Differences(played, FightState.Of(Fight)));
    }

    [Fact]
    public void The_last_twenty_are_kept_and_a_damaged_one_is_refused()
    {
        // Five more than are kept, so the listing and the folder must both have dropped the
        // surplus.
        for (var i = 0; i < 25; i++) Recording(Duelist.Setup(new(), new())).EndFight();
        var listed = NFFightSave.GetListFromFile()!.Select(entry => (string)entry["path"]!).ToArray();
        Assert.Equal(20, listed.Length);
        Assert.Equal(listed.Order(), Directory.GetFiles(NFFightSave.GetReplayPath()).Order());

        File.WriteAllBytes(listed[0], File.ReadAllBytes(listed[0])[..100]);
        Assert.False(NFFightSave.Replay(listed[0]));
        Assert.False(Player.isReplay);
    }

    [Fact]
    public void The_rows_of_a_server_lead_to_no_file_but_a_replay()
    {
        // Only the last part of the path counts, and it is put into the replay folder. A last part
        // of \"..\" would lead out of that folder, so it throws.
        Assert.Equal(Path.Combine(NFFightSave.GetReplayPath(), "id_rsa"), NFFightSave.FileOf(new() { ["path"] = "/home/ann/.ssh/id_rsa" }));
        Assert.Throws<InvalidDataException>(() => NFFightSave.FileOf(new() { ["path"] = "x/.." }));
    }

    [Fact]
    public void A_fight_whose_end_the_client_reports_is_not_played_again()
    {
        var setup = Duelist.Setup(new(), new());
        setup.type = GamePara.fightTypeCoinChallenge;
        Recording(setup).EndFight();
        Assert.False(NFFightSave.Replay(NewestReplay()));
    }

    static NFFightSave Recording(FightDataStruct setup) => NFFightSave.Create(setup, setup.type, Duelist.LeftUserId, 1, JBSBattleType.正常战斗);

    /// <summary>
    /// Relies on the list being ordered from oldest to newest.
    /// </summary>
    static string NewestReplay() => (string)NFFightSave.GetListFromFile()![^1]["path"]!;

    Dictionary<string, string> Record()
    {
        NFFight.OnFightStart += () => NFFightSync.current!.fightSave = Recording(Player.fightData!);
        // Uneven sides, for a knock-out: when the time runs out, the verdict is not among the events.
        Assert.True(new DuelPlan(new(Difficulty: 6), new(Difficulty: 1)).Start(seed: 2).PlayHeadless().Result!.KnockOut);
        return FightState.Of(Fight);
    }
}
