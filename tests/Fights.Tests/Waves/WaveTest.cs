/*
 * Starts a fight against waves and gives the tests their tools to read and wound its monsters.
 * Begin builds the setup, starts the fight without a view and then the world, so Waves and
 * Monsters can be used only after it. Wound turns a share of health into points and passes them to
 * Hurt, which strikes in the hero's name unless told otherwise.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Base of tests in a fight against waves of monsters.</summary>
public abstract class WaveTest : FightTest
{
    protected static PveWorld Waves => NewPveManager.pveWorld!;

    /// <summary>
    /// Evaluated anew at each walk, so it follows births and deaths; copy it before killing in a
    /// loop.
    /// </summary>
    protected static IEnumerable<TSEntity> Monsters =>
        Waves._EntityList.Where(static entity => entity.GetTsComponent<HpComponent>() is { type: SelfType.Monster });

    /// <summary>A wave in the form of the levels' table.</summary>
    protected static NewPveData.FlushMonsterData Wave(
        int monster, float x, float y = -4.9f, int count = 1, float attack = 1, float health = 1, int level = 1, float time = 0, bool boss = false) =>
        NewPveData.FlushMonsterData.Read(
            FormattableString.Invariant($"{monster},{level},{time},{x}*{y}*0,,,{(boss ? 1 : 0)},{attack},{health},1,0,0*0*0,{count},0,0,0"));

    /// <summary>Starts a level; its hero stands still.</summary>
    protected static void Begin(NewPveData level, Duelist? hero = null)
    {
        NewPveManager.monsterId = "";
        HeadlessFight.Start(LoadingConfig.MonsterLevel((hero ?? new()).Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE), "", level), show: false);
        NFController.current!.canAutoAttack = false;
        // The world is started after the fight, and the .2 seconds that follow let the first wave
        // come in.
        NewPveManager.StartWorld();
        Play(.2);
    }

    protected static void Begin(params NewPveData.FlushMonsterData[] waves) => Begin(new NewPveData { monsterDatas = [.. waves] });

    protected static void Hurt(NFHarmableUnit target, float damage, NFUnit? by = null) =>
        target.Harm(NFHarmEvent.Create(1, 1, null, damage, by ?? Left, target, ignoreHarmSync: true));

    /// <summary>Takes a share of a monster's full health.</summary>
    protected static void Wound(TSEntity monster, float share)
    {
        var health = monster.GetTsComponent<HpComponent>()!;
        // Rounded up so that shares adding up to 1 do kill: with 101 points, two halves take 51
        // each.
        Hurt(health.unit!, MathF.Ceiling(share * health.maxHp));
    }
}
