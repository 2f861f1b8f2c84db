namespace Keepfall.Game;

/// <summary>A value at this level and at the next.</summary>
public sealed class CultivateStateItem : Component
{
    public Label currentText = null!, upGradeText = null!;
    public SceneObject nextLevel = null!;

    public void SetTextValue(string currentCountStr, string upGradeCountStr, bool isCanUpGrade)
    {
        currentText.Text = currentCountStr;
        upGradeText.Text = upGradeCountStr;
        nextLevel.Active = isCanUpGrade;
    }
}
