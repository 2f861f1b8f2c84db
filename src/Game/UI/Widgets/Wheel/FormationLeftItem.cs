namespace Keepfall.Game;

/// <summary>A view of a wheel with three entries.</summary>
public sealed class FormationLeftItem : CircleScrollRectItemBase
{
    public SceneObject tran_Select = null!;
    public CircleScrollRect circleScrollRect = null!;

    /// <summary>Shows the view's own entry.</summary>
    public Label? number;

    /// <summary>The labels of the entries; without them they show their index.</summary>
    public string[] names = [];

    public override int GetContentListLength() => 3;

    public override object GetContentListItem(int index) => index;

    public override void UpdateContent(object entry)
    {
        var text = names.ElementAtOrDefault((int)entry) ?? $"{entry}";
        circleScrollRect.content?.Text = text;
        number?.Text = text;
    }

    public override void UpdateShow(bool show) => tran_Select.Active = show;
}
