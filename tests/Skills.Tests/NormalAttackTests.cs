/*
 * Fires a hero's normal attack once in a real fight and compares his health, his arrow and his
 * hits on a wall with the figures in GamePara.
 */
using Keepfall.Game;

namespace Keepfall.Skills.Tests;

public sealed class NormalAttackTests : FightTest
{
    const int DoubleShooter = 100005;

    public static TheoryData<int> Heroes => [.. Enumerable.Range(100001, 12)];

    [Theory, InlineData(100001), InlineData(100008)]
    public void A_hero_fights_with_the_health_and_attack_that_his_screen_shows(int hero)
    {
        const int Grade = 12;
        Start(new(hero, Level: Grade));
        Left.Attack(Left.attackInfo!, Right.heart!.Position.XY());
        PlayUntil(() => Fight.teamL.arrows.Count > 0);
        Assert.Equal(GamePara.GetRoleHp(Grade, hero), Left.maxHp, 1f);
        Assert.Equal(GamePara.GetHeroAttack(hero, Grade), Fight.teamL.arrows.First().info.GetVal("attack", 0f), .5f);
    }

    [Theory, MemberData(nameof(Heroes))]
    public void A_hero_hits_the_other_wall_with_the_attack_of_its_row(int hero)
    {
        Start(new(hero), new(Castle: Castle("7000@5,0")));
        var wall = PartAt(RightCastle, 5, 0)!;
        List<NFHarmEvent> hits = [];
        wall.OnHPRealChanged += (_, hit, _) => hits.Add(hit);

        Left.Attack(Left.attackInfo!, wall.heart!.Position.XY());
        PlayUntil(() => hits.Count > 0);
        // Waits until no arrow is left in the air, so that a second hit is counted as well; one
        // hero is expected to land two.
        PlayUntil(() => Fight.teamL.arrows.Count == 0);

        // The arrow row follows from the hero's id: 100005 - 100000 + 10200 gives JS_10205.
        var row = GamePara.nfarrow[$"JS_{hero - 100000 + 10200}"];
        Assert.Equal(hero == DoubleShooter ? 2 : 1, hits.Count);
        Assert.All(hits, hit => Assert.Equal(row["id"], hit.from!.templateId));
        // Against a castle part the base harm is the row's attack times its attstagerate.
        Assert.Equal(row.GetVal("attack", 0f) * row.GetVal("attstagerate", 0f), hits[0].valueBase, .01f);
        Assert.True(wall.hp < wall.maxHp);
        Assert.Empty(Errors);
    }
}
