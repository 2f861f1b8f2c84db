using Keepfall.Game;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Fights.Tests;

/// <summary>What single monsters and soldiers of the castle challenge do.</summary>
public sealed class CastleMonsterTests : CastleChallengeTest
{
    const int Wall = 7013;

    [Fact]
    public void A_level_goes_on_until_the_last_child_of_a_nesting_slime_has_fallen()
    {
        Begin(level: 1);
        PlayUntil(() => Mode.CurrentTime > Mode.TotalTime, 120);
        var mother = Send(7, road: 2);
        var health = mother.maxHp;
        foreach (var monster in Mode.currentEnemys.Where(monster => monster != mother).ToArray()) Kill(monster);
        Play(5);
        foreach (var (count, share) in (ReadOnlySpan<(int, float)>)[(2, .5f), (4, .25f)])
        {
            foreach (var monster in Mode.currentEnemys.ToArray()) Kill(monster);
            Play(1);
            Assert.Equal(Enumerable.Repeat(share * health, count), Mode.currentEnemys.Select(static child => child.maxHp));
            Assert.All(Mode.currentEnemys, static child => Assert.Equal(RoadType.上路, Mode.GetUnitRoadType(child)));
        }
        Assert.False(Mode.IsOver);
        foreach (var monster in Mode.currentEnemys.ToArray()) Kill(monster);
        Play(1);
        Assert.True(Mode.IsOver);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0, RoadType.下路, RoadType.中路)]
    [InlineData(1, RoadType.下路, RoadType.中路, RoadType.上路)]
    public void A_capsule_slime_sends_bombs_down_its_own_and_the_next_roads(int road, params RoadType[] reached)
    {
        Begin(level: 1);
        Mode.levelConfigData.keyPointDatas.Clear();
        Send(10, road);
        PlayUntil(() => Mode.currentEnemys.Count > 1, 40);
        var bombs = Mode.currentEnemys.Where(static monster => monster.templateId!.EndsWith("_2", StringComparison.Ordinal));
        Assert.Equal(reached, bombs.Select(static bomb => Mode.GetUnitRoadType(bomb)!.Value).Order());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_napkin_catches_what_falls_on_it()
    {
        const int Mortar = 7020;
        Begin(level: 1);
        Mode.levelConfigData.keyPointDatas.Clear();
        Build(Mortar, column: 1);
        var slime = Send(14, road: 0);
        List<(bool FromAbove, bool Hurt)> hits = [];
        slime.OnHarm += harm =>
        {
            if (harm.from?.unit is NFArrow shot) hits.Add((shot.Transform.Position.Y > slime.heart!.Position.Y + 1, harm.value > 0));
        };
        PlayUntil(() => hits.Contains((true, false)), 30);
        Assert.Contains((true, false), hits);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_sacrificed_puppet_rams_the_first_thing_in_its_way()
    {
        Begin(level: 1);
        var wall = Build(Wall, column: 7);
        var puppet = Send(13, road: 0);
        List<float> blows = [];
        wall.OnHarm += harm => blows.AddRange(harm.from == puppet.GetInfo() ? [harm.value] : []);
        puppet.SetP("献祭", true);
        PlayUntil(() => puppet.GetInfo() is not { destroyed: false }, 60);
        Assert.Equal([80], blows);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_arrow_hits_although_its_archer_has_fallen()
    {
        const int Barracks = 7120;
        Begin(level: 1);
        Mode.levelConfigData.keyPointDatas.Clear();
        Build(Barracks, column: 5);
        var target = Send(5, road: 0);
        target.SetHealth(10000);
        NFUnit? archer = null;
        PlayUntil(() => (archer = Left.team!.servants.FirstOrDefault(IsAttacking)) is not null, 60);
        var shots = 0;
        var record = archer!.GetInfo();
        target.OnHarm += harm => shots += harm.from == record ? 1 : 0;
        archer.OnNoticeEvent += (name, _) =>
        {
            if (name == "Attack") Kill(archer);
        };
        Play(3);
        Assert.Equal(1, shots);
        Assert.Empty(Errors);

        static bool IsAttacking(NFHarmableUnit unit) =>
            unit.templateId == "YP_CastleCore_Factory_Solider_2" && Mode.GetUnitItemData(unit)?.State == RoadState.Attacking;
    }

    static NFServant Send(int monster, int road)
    {
        var before = Mode.currentEnemys.ToHashSet();
        Mode.GeneratedEnemy($"YP_CastleCore_Enemy_{monster}", road);
        return Mode.currentEnemys.Single(made => !before.Contains(made));
    }

    static void Kill(NFUnit unit) => unit.MyDestroy(NFDestroyEvent.OfItself(unit));
}
