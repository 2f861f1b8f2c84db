/*
 * Drives `PVEStepBackMoveControl` frame by frame and checks where the scenery stands. One block
 * and three tiles, each 20 wide, share the key `sky`: a plain move shifts the block, a repeating
 * move cycles the tiles, and stopping the repetition brings the block in. `ended` counts the end
 * callbacks.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>How the scenery of a stage moves.</summary>
public sealed class SceneryMoveTests : WorldTest
{
    const double Frame = .5;

    readonly Transform block = new SceneObject("block").Transform;
    readonly Transform[] tiles =
        [.. Enumerable.Range(0, 3).Select(i => new SceneObject($"tile {i}") { Transform = { Position = new(20 * i, 0, 0) } }.Transform)];
    readonly PVEStepBackMoveControl scenery;
    int ended;

    public SceneryMoveTests()
    {
        scenery = new SceneObject("scenery").Add(new PVEStepBackMoveControl
        {
            moveTransDatas = [new() { moveKey = "sky", moveTrans = [block], revertTrans = tiles, revertWidthes = [20, 20, 20] }],
        });
    }

    /// <summary>
    /// At speed 2 and half a second a frame, the block moves 1 unit a frame. The sign of the way is
    /// ignored: -3 takes three frames to the left, and 0 ends at once without a frame.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-3, 3)]
    [InlineData(5, 5)]
    public void It_moves_to_the_left_by_exactly_its_way(float way, int frames)
    {
        scenery.StartMove("sky", way, 2, moveOverCallBack: () => ended++);
        for (var i = 1; i <= frames; i++)
        {
            Assert.Equal(0, ended);
            World.RunFrame(Frame);
            Assert.Equal(-i, block.Position.X, .001);
        }
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Tiles_repeat_without_end_and_the_block_comes_in_behind_them()
    {
        scenery.StartMoveRepier("sky", 10);
        for (var i = 0; i < 40; i++) World.RunFrame(Frame);
        // Forty frames at speed 10 cover 200 units, over three times the 60 of the strip. Tiles
        // change places meanwhile, so only their sorted distances are compared.
        Assert.Equal([0, 20, 40], tiles.Select(tile => tile.Position.X - tiles.Min(static other => other.Position.X)).Order());
        Assert.InRange(tiles.Min(static tile => tile.Position.X), -45, -20);

        scenery.StartMoveStopRepier("sky", 2, () => ended++);
        for (var i = 0; i < 6; i++) World.RunFrame(Frame);
        Assert.Equal((1, 0), (ended, MathF.Round(block.Position.X)));
    }
}
