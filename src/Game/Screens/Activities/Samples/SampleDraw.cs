using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Stands in for the server of the lottery: draws from the prizes that are shown.</summary>
[Placeholder("activities")]
public sealed class SampleDraw : Component
{
    /// <summary>What the tiles below <see cref="prizes"/> stand for.</summary>
    public string[] names = [];
    public SceneObject prizes = null!;
    public Slider progress = null!;
    public Label lotteryNumber = null!;

    public void Draw(int times) => StartRoutine(DrawTask(times));

    IEnumerator DrawTask(int times)
    {
        for (var i = 0; i < times; i++)
        {
            var drawn = Rng.Range(0, names.Length);
            ZUITool.instance?.ShowMessage("获得 " + names[drawn]);
            var tile = prizes.Child(drawn).Transform;
            tile.StopTweens(complete: true);
            tile.Punch(Prop.Scale, new Vector3(.15f), .4f, count: 2);
            progress.Value++;
            lotteryNumber.Text = $"{progress.Value}/{progress.Max}";
            yield return new WaitSeconds(.2f);
        }
    }
}
