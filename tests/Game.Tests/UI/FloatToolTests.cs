/*
 * Checks FloatTool at its edges. Bounds may come in either order, and the upper one still counts
 * as between. ToInt takes 3e9 as an overflow because an int ends at 2,147,483,647.
 */
namespace Keepfall.Game.Tests;

public sealed class FloatToolTests
{
    [Theory]
    [InlineData(5, 10, 0, 5, true)]
    [InlineData(-1, 10, 0, 0, false)]
    [InlineData(10, 10, 0, 10, true)]
    [InlineData(11, 0, 10, 10, false)]
    public void Bounds_may_come_in_either_order(float value, float a, float b, float clamped, bool between) =>
        Assert.Equal((clamped, between), (FloatTool.Clamp(value, a, b), FloatTool.Between(value, a, b)));

    [Fact]
    public void Halves_go_to_the_even_number_and_what_is_too_large_fails()
    {
        Assert.Equal((2, 4), (FloatTool.ToInt(2.5f), FloatTool.ToInt(3.5f)));
        Assert.Throws<OverflowException>(() => FloatTool.ToInt(3e9f));
    }
}
