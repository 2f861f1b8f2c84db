namespace Keepfall.Game;

/// <summary>A button that lies under a mask while it isn't selected.</summary>
public class NCSelectedBtn : ZButton
{
    public Label label = null!;
    public Color selectedColor, unselectedColor;
    public Image maskImage = null!;

    public override void SetStatus(Status status)
    {
        base.SetStatus(status);
        label.Color = status == Status.Selected ? selectedColor : unselectedColor;
        maskImage.Object.Active = status != Status.Selected;
    }
}
