/*
 * Builds small action trees on the units of a cast and checks what their reader collecters return.
 * The first test covers many readers against one prepared scene, the second covers values written
 * over a reader, and the third covers aiming when no opponent is left. Readers are defined as text
 * lines, and most results are compared as text through `Show`, which lets one theory cover
 * numbers, positions, units and names.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>What trees read off their unit and the fight.</summary>
public class ReaderTests : CastTest
{
    /// <summary>
    /// Each row names the unit that owns the tree, the reader's definition and the expected text.
    /// The arrow was created by the tower and the tower by the hero, so `getBase=true` climbs from
    /// arrow to hero. Click, press state and keys are set on the hero's player: the tower shares
    /// the click, while the foe gets -1 or a fallback place unless `checkNFUnitName=hero` points it
    /// there.
    /// </summary>
    [Theory]
    [InlineData("tower", "NFCL_GetSelfUnit", "tower")]
    [InlineData("tower", "NFCL_GetUnit", "tower")]
    [InlineData("arrow", "NFCL_GetUnitCreator", "tower")]
    [InlineData("arrow", "NFCL_GetUnitCreator getBase=true", "hero")]
    [InlineData("foe", "NFCL_GetUnitCreator", "none")]
    [InlineData("foe", "NFCL_GetUnitID", "6")]
    [InlineData("foe", "NFCL_GetClientID", "1")]
    [InlineData("hero", "NFCL_UnitInfoElement elementName=attack", "6")]
    [InlineData("hero", "NFCL_FloatBuffValue statusType=2", "1.5")]
    [InlineData("arrow", "NFCL_GetUnitPos", "<3, 0, 0>")]
    [InlineData("hero", "NFCL_GetUnitAttackPos", "<0, 1, 0>")]
    [InlineData("hero", "NFCL_GetUnitAttackPos useSpecial=0", "<0, 0, 0>")]
    [InlineData("hero", "NFCL_GetUnitAttackPos targetUnit=arrow", "<3, 0, 0>")]
    [InlineData("tower", "NFCL_GetUnitCreatorAttackPos", "<0, 1, 0>")]
    [InlineData("hero", "NFCL_GetUnitCreatorAttackPos", "<0, 0, 0>")]
    [InlineData("arrow", "NFCL_GetUnitCreatorPos", "<2, 0, 0>")]
    [InlineData("hero", "NFCL_GetUnitNormalShotPos targetUnit=tower", "<2, 0, 0>")]
    [InlineData("arrow", "NFCL_GetArrowTargetPos", "<4, 4, 0>")]
    [InlineData("hero", "NFCL_GetPastTime", "1")]
    [InlineData("hero", "NFCL_GetGameData dataType=1", "npc")]
    [InlineData("hero", "NFCL_GetGameData dataType=2", "none")]
    [InlineData("hero", "NFCL_ShowRange", "True")]
    [InlineData("hero", "NFCL_GetConstFloatParam", "1")]
    [InlineData("foe", "NFCL_ClientTeamType", "Left")]
    [InlineData("hero", "NFCL_GetEnemyPos", "<10, 0, 0>")]
    [InlineData("hero", "NFCL_GetEnemyPos checkType=1", "<8, 0, 0>")]
    [InlineData("hero", "NFCL_GetEnemyPos checkType=1 ignoreServantTags=high,x", "<10, 0, 0>")]
    [InlineData("hero", "NFCL_GetEnemyPos checkType=2", "<10, 0, 0>")]
    [InlineData("foe", "NFCL_GetEnemyPos checkType=2", "<2, 0, 0>")]
    [InlineData("hero", "NFCL_GetEnemyPos checkType=3 searchTagOrders=low,high ignoreServantTags=high,", "<8, 0, 0>")]
    [InlineData("hero", "NFCL_GetClientPressState", "2")]
    [InlineData("foe", "NFCL_GetClientPressState", "-1")]
    [InlineData("hero", "NFCL_GetControlKey", "<0, 1, 0>")]
    [InlineData("foe", "NFCL_GetControlKey", "<0, 0, 0>")]
    [InlineData("hero", "NFCL_GetMouseClickPos", "<7, 2, 0>")]
    [InlineData("tower", "NFCL_GetMouseClickPos", "<7, 2, 0>")]
    [InlineData("tower", "NFCL_GetMouseClickPos autoLockRole=true", "<10, 0, 0>")]
    [InlineData("foe", "NFCL_GetMouseClickPos", "<0, 1, 0>")]
    [InlineData("foe", "NFCL_GetMouseClickPos checkNFUnitName=hero", "<7, 2, 0>")]
    public void A_reader_gives_what_is_so_at_the_moment(string unit, string reader, string expected)
    {
        Hero.heart = new SceneObject("heart", Hero.Object).Transform;
        // The heart is a child of the hero at the origin, so one unit up locally gives the attack
        // position <0, 1, 0>. With `useSpecial=0` the plain <0, 0, 0> is expected.
        Hero.heart.LocalPosition = new(0, 1, 0);
        Hero.AddPRateAdd(NFUnit.StatusType.ATTACK, .5f);
        Arrow.targetPos = new(4, 4, 0);
        (Fight.fightType, GamePara.windMaxAffectTime) = ("npc", 1);
        (Player.mouseClickPos, Player.press, Player.keyVector) = (new(7, 2), 2, new(0, 1));
        Step(3);
        // Set after the steps, because they move the clock on. Set earlier, the elapsed time would
        // be more than the expected 1.
        Fight.startShowOverTime = QelFixedUpdateManager.time - 1;

        var tree = Build(Define($"""
            = v {reader}
            = hero NFCL_CustomUnit
            = tower NFCL_CustomUnit
            = arrow NFCL_CustomUnit
            """), Named(unit));
        // The custom units are filled by name, so `targetUnit=arrow` finds its unit only if the
        // definition above uses the member's own name.
        foreach (var member in (NFUnit[])[Hero, Tower, Arrow]) tree.SetP(member.Name, member.GetInfo());
        Assert.Equal(expected, Show(tree.GetObjP("v")));
    }

    /// <summary>
    /// Both rows write the same place and client. The hero keeps what its readers find, &lt;3, 0,
    /// 0&gt; and 0, while the foe returns the written &lt;1, 1, 0&gt; and 9.
    /// </summary>
    [Theory]
    [InlineData("hero", "<3, 0, 0>", 0)]
    [InlineData("foe", "<1, 1, 0>", 9)]
    public void What_the_other_client_says_counts_only_for_its_own_units(string unit, string place, byte client)
    {
        Hero.Transform.Position = new(3, 0, 0);
        Step(3);
        var tree = Build(Define("= place NFCL_GetUnitPos\n= client NFCL_GetClientID"), Named(unit));
        tree.SetP("place", Vector3.One with { Z = 0 });
        tree.SetP("client", (byte)9);
        Assert.Equal((place, client), (Show(tree.GetObjP("place")), tree.GetP<byte>("client")));
    }

    [Fact]
    public void In_an_exploration_fight_a_hero_without_an_opponent_aims_at_the_nearest_monster_or_ahead()
    {
        List<TSEntity> monsters = [];
        // The summon at 1 is nearest of the three but is not a monster, so the right answer later
        // is 6. A search that ignored the type would give 1.
        foreach (var (x, type) in new[] { (9, SelfType.Monster), (6, SelfType.Monster), (1, SelfType.Summon) })
        {
            var entity = Add<NFServant>($"monster{x}", TeamType.Middle, x).Object.Add<TSEntity>();
            entity.AddTsComponent<BaseInfoComponent>().classType = type;
            entity.LateUpdateComponent();
            monsters.Add(entity);
        }
        Fight.fightType = GamePara.FIGHT_TYPE_SIMPLE_PVE;
        // Emptying these lists removes the ordinary opponents, and clearing `teamM.servants` keeps
        // the monsters from being found through their team. Only the world's entity list can lead
        // to them.
        foreach (var units in (LinkedList<NFHarmableUnit>[])[Fight.teamM.servants, Fight.teamR.servants, Fight.teamR.roles]) units.Clear();
        var tree = Build(Define("= v NFCL_GetMouseClickPos autoLockRole=true"), Hero);
        // No world is open yet, so the aim falls 12 units ahead of the hero, who stands at the
        // origin.
        Assert.Equal(new(12, 0, 0), tree.GetP<Vector3>("v"));
        var world = new EmptyWorld();
        world.Open(Fight);
        world._EntityList.AddRange(monsters);
        // The same tree gives a new answer once the world holds the monsters, so the reader must
        // look again at each read.
        Assert.Equal(new(6, 0, 0), tree.GetP<Vector3>("v"));
    }

    /// <summary>
    /// A world that creates no systems or special entities of its own, which leaves the entity list
    /// to the test. Asking it for an entity's parent throws, so an unexpected call shows up as a
    /// failure.
    /// </summary>
    sealed class EmptyWorld : TSWorld
    {
        protected override void CreateSystem()
        {
        }

        protected override void CreateSpecialEntity()
        {
        }

        protected override SceneObject GetEntityParentByType(EntityType type) => throw new NotSupportedException();
    }
}
