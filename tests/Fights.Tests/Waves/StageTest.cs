/*
 * Starts a stage by its id and finds enemies in it by name, for the stage tests that derive from
 * it. Begin has to come first, since Enemies, Find and Await read the running fight.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Base of tests in a stage of the exploration.</summary>
public abstract class StageTest : WaveTest
{
    protected static IEnumerable<NFHarmableUnit> Enemies => Fight.teamR.enemys;

    /// <summary>Starts a stage by the id of its level.</summary>
    protected static void Begin(int id, Duelist? hero = null)
    {
        NewPveManager.monsterId = "";
        var setup = (hero ?? new()).Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE);
        HeadlessFight.Start(LoadingConfig.MonsterLevel(setup, $"{id}", NewPveManager.GetPveData($"{id}")!), show: false);
        NFController.current!.canAutoAttack = false;
        NewPveManager.StartWorld();
        Play(.2);
    }

    /// <summary>
    /// Plays on until the enemy has come, then looks it up again, since the condition hands back no
    /// unit.
    /// </summary>
    protected NFHarmableUnit Await(string name, double seconds = 30)
    {
        PlayUntil(() => Find(name) is not null, seconds);
        return Find(name)!;
    }

    protected static NFHarmableUnit? Find(string name) => Enemies.FirstOrDefault(enemy => enemy.info.GetVal("name", "") == name);
}
