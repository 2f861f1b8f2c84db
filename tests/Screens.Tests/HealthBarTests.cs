/*
 * Tests the layered health bar of boss fights by dealing damage and healing to a bar of 1000
 * points in 4 layers, then reading its texts and fill.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class HealthBarTests : ScreenTest
{
    /// <summary>Four layers of 250. Then the layers left, how full the top one is in percent, and how many layers were reported as used up.</summary>
    [Theory]
    [InlineData("300", "X3 80 1")]
    [InlineData("600", "X2 60 2")]
    [InlineData("250", "X4 0 0")]
    [InlineData("250 1", "X3 100 1")]
    [InlineData("300 -100", "X4 20 1")]
    [InlineData("100 -500", "X4 100 0")]
    public void Damage_goes_on_in_the_next_layer_and_healing_brings_it_back(string damages, string shown)
    {
        var bar = Make<HealthBar>("bossfight", "bossfight", nameof(HealthBar));
        var used = 0;
        bar.OnLayerReduce += () => used++;
        bar.MyStart(1000, 4, 1);
        foreach (var damage in damages.Split(' ')) bar.TakeDamage(int.Parse(damage), lastHurt: false);
        World.RunFrame(.02);
        Assert.Equal(shown, $"{bar.count.Text} {bar.curOut.FillAmount * 100:0} {used}");
    }

    /// <summary>
    /// The last hit empties the bar whatever its amount, and the healing after it can't save it.
    /// </summary>
    [Fact]
    public void An_empty_bar_drains_and_goes()
    {
        var bar = Make<HealthBar>("bossfight", "bossfight", nameof(HealthBar));
        bar.MyStart(1000, 4, 1);
        bar.TakeDamage(10, lastHurt: true);
        bar.TakeDamage(-500, lastHurt: false);
        World.RunFor(3, .02);
        Assert.True(bar.Destroyed);
    }
}
