/*
 * Checks how NFStatus folds the entries of one kind into a single factor, which is 1 when there
 * are none.
 */
namespace Keepfall.Game.Tests;

public class StatusEntryTests : BattleTest
{
    const NFStatusType Kind = NFStatusType.AttackAdd;

    /// <summary>
    /// Added values are summed onto 1, so .2 and .3 give 1.5. A replacing value wins only if it
    /// lies farther from 1: -.6 beats the sum of .5 and gives .4, while -.5 ties with .5 and loses.
    /// </summary>
    [Theory]
    [InlineData(1, new float[0], new float[0])]
    [InlineData(1.5f, new[] { .2f, .3f }, new[] { -.4f })]
    [InlineData(.4f, new[] { .2f, .3f }, new[] { -.4f, -.6f, .6f })]
    [InlineData(1.5f, new[] { .5f }, new[] { -.5f })]
    public void Entries_add_up_unless_one_that_replaces_them_is_stronger(float factor, float[] adding, float[] replacing)
    {
        var status = new NFStatus();
        foreach (var value in adding) status.AddStatus(Unit, Kind, NFStatusAddType.Add, value);
        foreach (var value in replacing) status.AddStatus(Unit, Kind, NFStatusAddType.Replace, value);
        status.AddStatus(Unit, NFStatusType.HarmAdd, NFStatusAddType.Add, 9);
        status.RemoveStatus(status.AddStatus(Unit, Kind, NFStatusAddType.Add, 9)!);
        Assert.Equal(factor, status.GetFloatVal(Kind), 5);
        Assert.Equal((adding.Length + replacing.Length, 0), (status.ContainsCount(Kind, Unit.Name), status.ContainsCount(Kind, "another")));
    }
}
