using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The seven stages from their first step to the end.</summary>
public sealed class StageTests : StageTest
{
    [Theory]
    [InlineData(105)]
    [InlineData(110)]
    [InlineData(205)]
    [InlineData(210)]
    [InlineData(305)]
    [InlineData(308)]
    [InlineData(310)]
    public void A_stage_is_won_by_beating_what_comes(int id)
    {
        Begin(id);
        Left.lockHPValue = 1;
        for (var seconds = 0; seconds < 170 && !Fight.fightEnd; seconds++)
        {
            foreach (var enemy in Enemies.ToArray()) Hurt(enemy, enemy.hp + 1);
            Play(1);
        }
        Assert.Equal(1, Fight.Result?["isWin"]);
        Assert.Empty(Errors);
    }
}
