/*
 * Tweens alpha through VEffectProperty on one of two fields: targetType picks the label or the
 * image, and Used reports the same choice.
 */
namespace Keepfall.Game;

/// <summary>Fades an image or a text; its colour stays.</summary>
public sealed class VEffectDoFade() : VEffectProperty<Visual, float>(Prop.Alpha, "更改透明度 {1}=>{2}"), IEitherTarget
{
    public enum TargetType
    {
        image,
        text,
    }

    public TargetType targetType;
    public Image? targetIma;
    public Label? targetText;

    public Component? Used => Target;

    protected override Visual? Target => targetType == TargetType.text ? targetText : targetIma;
}
