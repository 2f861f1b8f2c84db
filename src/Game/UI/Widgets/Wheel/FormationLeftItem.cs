namespace Keepfall.Game;

/// <summary>A view of a wheel whose entries are the numbers 0 to 2.</summary>
public sealed class FormationLeftItem : CircleScrollRectItemBase
{
    public SceneObject tran_Select = null!;
    public CircleScrollRect circleScrollRect = null!;

    /// <summary>Shows the view's own entry.</summary>
    public Label? number;

    public override int GetContentListLength() => 3;

    public override object GetContentListItem(int index) => index;

    public override void UpdateContent(object entry)
    {
        circleScrollRect.content.Text = $"{entry}";
        number?.Text = $"{entry}";
    }

    public override void UpdateShow(bool show) => tran_Select.Active = show;
}
