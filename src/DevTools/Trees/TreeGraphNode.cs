using System.Collections;

namespace Keepfall.Game;

/// <summary>A node of a running tree on the screen. A click makes it the current one.</summary>
public sealed class TreeGraphNode(NFAction action, TreeNodeCard card) : IBaseNode
{
    const string Prefix = "NFA_";

    public NFAction Action => action;

    /// <summary>Its place in the graph. Nodes with the same number of steps from the entry share row and column, each on a lane of its own.</summary>
    public (int Row, int Column, int Lane) Cell { get; set; }

    public string Title => IsEnd ? Class : $"{action.id} {Class}";

    /// <summary>The parameters that differ from their defaults.</summary>
    public override string Explan { get; set; } = Describe(action);

    public bool IsEnd => action.id is NFActionInfo.Entry or NFActionInfo.Exit;

    string Class => ShortName(action.GetType().Name);

    public static string ShortName(string className) => className.StartsWith(Prefix, StringComparison.Ordinal) ? className[Prefix.Length..] : className;

    public void Fill()
    {
        card.Title.Text = Title;
        card.Details.Text = Explan;
        card.Button.Clicked += ClickNode;
    }

    public override void Draw(Area rect)
    {
        card.Object.Rect.AnchoredPosition = rect.Center;
        card.Object.Rect.SizeDelta = rect.Size;
        card.Face.Sprite = action.tree.currentAction == action || action.Active ? card.Current : IsEnd ? card.End : card.Plain;
        card.Face.Color = AddColor ?? Color.White;
    }

    public override void ClickNode()
    {
        action.MyStopForce();
        action.Arrive(null);
        action.TakeTree(action.tree.changeActionCount + 1);
    }

    static string Describe(NFAction action)
    {
        var plain = QelCreater.CreateInstance(action.GetType());
        return string.Join("  ", ParamPlan.Of(action.GetType()).Fields.Values
            .Where(field => !Equals(field.GetValue(action), field.GetValue(plain)))
            .Select(field => $"{field.Name} {(field.GetValue(action) is IList list ? string.Join(",", list.Cast<object>()) : field.GetValue(action))}"));
    }
}
