/*
 * Builds two lists that differ just in their number of rows and scrolls each by the same distance.
 * Make leaves a list inactive, and Scroll activates it for its own frames only, so neither adds to
 * the other's time.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Scrolling through 10,000 rows against scrolling through 100: what is not in view must cost nothing.</summary>
sealed class LongList : IComparison
{
    const int Frames = 50;
    const float Step = 30;

    readonly Canvas canvas;
    readonly LoopScrollViewV many, few;

    public LongList()
    {
        new SceneObject("camera").Add(new Camera { IsMain = true, HalfHeight = Canvas.ViewHeight / 2 });
        // Has to exist before Make, which hangs the lists under it.
        canvas = new SceneObject("canvas", new UiRect()).Add<Canvas>();
        (many, few) = (Make(10000), Make(100));
    }

    public double Limit => 1.15;

    public double? BytesLimit => 1;

    public void Ours() => Scroll(many);

    public void Theirs() => Scroll(few);

    static void Scroll(LoopScrollViewV list)
    {
        list.Object.Active = true;
        for (var frame = 0; frame < 2 * Frames; frame++)
        {
            // 50 steps of 30 move the content by 1500 and back again. 100 rows of 74 are 7400 high
            // in a view of 600, so the short list doesn't reach its end either.
            list.Content.AnchoredPosition += new Vector2(0, frame < Frames ? Step : -Step);
            World.RunFrame(.02);
        }
        list.Object.Active = false;
    }

    LoopScrollViewV Make(int rows)
    {
        var view = new SceneObject("list", new UiRect { SizeDelta = new(600, 600) }, canvas.Object);
        view.Add<RectMask>();
        var content = new SceneObject("content", new UiRect { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(.5f, 1), SizeDelta = default }, view);
        var row = new SceneObject("row", new UiRect { SizeDelta = new(600, 74) }, view) { Active = false };
        row.Add<Image>();
        row.Add<Row>().Text = row.Add<Text>();
        var list = view.Add(new LoopScrollViewV { Content = content.Rect, ItemTemplate = row.Rect, itemCount = rows });
        list.Load(Enumerable.Range(0, rows).Select(i => (object)$"{i}"));
        // One frame while the list is still active, so its first one isn't measured.
        World.RunFrame(.02);
        view.Active = false;
        return list;
    }

    sealed class Row : TempBase
    {
        public Text Text = null!;

        /// <summary>
        /// The cast holds because Make passes strings only.
        /// </summary>
        public override void Load(object obj) => Text.Text = (string)obj;
    }
}
