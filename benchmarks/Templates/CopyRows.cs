/*
 * Copies one template row 1,000 times under a new list and destroys it, against building as many
 * PlainObject rows. The constructor makes the template once, so its cost stays out of both sides.
 * Names, texts and nesting have to match PlainObject.Row, or the two sides stop holding the same
 * data.
 */
using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>1,000 copies of a row as lists have them, made and destroyed, against the same data in plain objects.</summary>
sealed class CopyRows : IComparison
{
    const int Rows = 1000;

    readonly SceneObject row;

    public CopyRows()
    {
        // The template's parent is inactive; the copies go under a list that isn't.
        row = Make("row", new SceneObject("templates", new UiRect(), active: false), new Image());
        Make("icon", Make("frame", row, new Image()), new Image());
        Make("title", row, new Text { Text = "攻城锤" });
        Make("note", row, new Text { Text = "等级 12" });
        var buy = Make("buy", row, new Image());
        Make("label", buy, new Text { Text = "480" });
        Make("coin", buy, new Image());
        Make("badge", row, new Image());
    }

    public double Limit => 3;

    public void Ours()
    {
        var list = new SceneObject("list", new UiRect());
        for (var i = 0; i < Rows; i++) row.Copy(list);
        // Part of what is measured, and it leaves no rows behind for the next run.
        list.DestroyNow();
    }

    public void Theirs()
    {
        var rows = new List<PlainObject>();
        for (var i = 0; i < Rows; i++) rows.Add(PlainObject.Row());
        rows.Clear();
    }

    static SceneObject Make(string name, SceneObject parent, Visual visual)
    {
        var made = new SceneObject(name, new UiRect(), parent);
        made.Add(visual);
        return made;
    }
}
