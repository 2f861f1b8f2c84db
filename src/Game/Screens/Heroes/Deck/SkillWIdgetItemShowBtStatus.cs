/*
 * Marks a list tab with its kind and a badge for new skills, which is hidden at a count of zero.
 */
namespace Keepfall.Game;

/// <summary>A tab of the skill list.</summary>
public sealed class SkillWIdgetItemShowBtStatus : CastleChallageCollectionBTStatus
{
    public SkillType currentType;
    public SceneObject newCount = null!;
    public Label newCountText = null!;

    public void ShowNew(int count)
    {
        newCount.Active = count > 0;
        newCountText.Text = count.ToString();
    }
}
