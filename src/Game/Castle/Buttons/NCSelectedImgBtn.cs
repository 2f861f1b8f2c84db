namespace Keepfall.Game;

/// <summary>A button with another sprite while it is selected.</summary>
public class NCSelectedImgBtn : ZButton
{
    public Label label = null!;
    public Color selectedColor1, unselectedColor1;
    public Image img = null!;

    /// <summary>Selected and unselected.</summary>
    public Sprite bg1 = null!, bg2 = null!;

    public override void SetStatus(Status status)
    {
        base.SetStatus(status);
        label.Color = status == Status.Selected ? selectedColor1 : unselectedColor1;
        img.Sprite = status == Status.Selected ? bg1 : bg2;
    }
}
