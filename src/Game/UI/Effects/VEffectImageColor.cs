/*
 * Tweens the colour through VEffectProperty; targetType decides which component Used returns, and
 * Target takes the Visual from it.
 */
namespace Keepfall.Game;

/// <summary>Colours an image or a skeleton.</summary>
public sealed class VEffectImageColor() : VEffectProperty<Visual, Color>(Prop.Color, "图片颜色 [{0}]: {1}=>{2}"), IEitherTarget
{
    public enum TargetType
    {
        image,
        skeleton,
    }

    public TargetType targetType;
    public Skeleton? go;
    public Image? target;

    public Component? Used => targetType == TargetType.skeleton ? go : target;

    /// <summary>
    /// Null without a live component, and then Reach throws.
    /// </summary>
    protected override Visual? Target => Used.Live()?.Get<Visual>();

    protected override Component? Titled => target;
}
