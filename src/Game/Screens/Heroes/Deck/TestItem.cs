namespace Keepfall.Game;

/// <summary>An entry of a <see cref="SlideList"/>. Drags that start on it reach the list above it.</summary>
public sealed class TestItem : SkillFormationBtn
{
    public CanvasGroup canvasGroup = null!;

    public int id => myIndex;

    public void SetText(int id)
    {
        myIndex = id;
        myText.Text = id.ToString();
    }

    public void IsSelecet(bool isSelected)
    {
        if (isSelected) Selected();
        else UnSelected();
        if (isSelected) Object.Index = int.MaxValue;
    }
}
