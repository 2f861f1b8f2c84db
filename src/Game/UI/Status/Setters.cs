/*
 * Binds single properties or actions of UI objects to the setter bases, so that a status can
 * change them from stored data. The functions passed to the base constructor do the work: Apply
 * hands the stored value to the setter, and SetValue fills it through the getter. Most classes
 * keep the value in the inherited val, a few declare a field of their own and expose it through
 * Stored, and the VControlOn ones run an action without a value.
 */
using System.Numerics;

namespace Keepfall.Game;

// The simple setters, one a line: target type, value type, title for authors, getter and setter.

public sealed class VControlActive()
    : VControlVal<SceneObject, bool>("控制显隐 [{0}]->{1}", o => o.Active, (o, v) => o.SetActiveWithCheck(v), on => on ? "显示" : "隐藏")
{
    protected override string Nobody => "未指定";
}

public sealed class VControlAnchorPos() : VControlVal<UiRect, Vector2>("控制Anchored位置 [{0}]->{1}", r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v);
public sealed class VControlAnchorPosX() : VControlVal<UiRect, float>("控制Anchored位置X [{0}]->{1}", r => r.AnchoredPosition.X, (r, v) => r.SetAnchoredPosX(v));
public sealed class VControlAnchorPosY() : VControlVal<UiRect, float>("控制Anchored位置Y [{0}]->{1}", r => r.AnchoredPosition.Y, (r, v) => r.SetAnchoredPosY(v));
public sealed class VControlSizeDelta() : VControlVal<UiRect, Vector2>("控制SizeDelta [{0}]->{1}", r => r.SizeDelta, (r, v) => r.SizeDelta = v);
public sealed class VControlLocalRotation() : VControlVal<Transform, Vector3>("控制LocalRotation [{0}]->{1}", t => t.LocalAngles, (t, v) => t.LocalAngles = v);

public sealed class VControlImageColor() : VControlVal<Image, Color>("图片颜色 [{0}]->{1}", i => i.Color, (i, v) => i.Color = v);
/// <summary>
/// Only Material.Grey counts as true. An image with any other material is captured as false, and
/// applying false sets the material to null rather than bringing that other one back.
/// </summary>
public sealed class VControlImageGray()
    : VControlVal<Image, bool>("图片置灰 [{0}]->{1}", i => i.Material == Material.Grey, (i, v) => i.Material = v ? Material.Grey : null);

public sealed class VControlSetText() : VControlVal<Text, string>("给文本复制 [{0}]->{1}", t => t.Text, (t, v) => t.Text = v);
public sealed class VControlRichLabelContent() : VControlVal<RichText, string>("文本内容 [{0}]->{1}", t => t.Text, (t, v) => t.Text = v);
/// <summary>
/// Reads and writes the same property as VControlRichLabelContent; only the title differs.
/// </summary>
public sealed class VControlRichLabelText() : VControlVal<RichText, string>("文字内容 [{0}]->{1}", t => t.Text, (t, v) => t.Text = v);
public sealed class VControlRichLabelColor() : VControlVal<RichText, Color>("文字颜色 [{0}]->{1}", t => t.Color, (t, v) => t.Color = v);
public sealed class VControlRichLabelFontSize() : VControlVal<RichText, float>("文本大小 [{0}]->{1}", t => t.Size, (t, v) => t.Size = v);

/// <summary>
/// Writes only the alpha. A status that should also change whether the group blocks touches needs
/// VControlCanvasGroupRaycast beside it.
/// </summary>
public sealed class VControlCanvasGroupAlpha() : VControlVal<CanvasGroup, float>("控制CanvasGroup的Alpha [{0}]->{1}", g => g.Alpha, (g, v) => g.Alpha = v);
public sealed class VControlCanvasGroupRaycast()
    : VControlVal<CanvasGroup, bool>("控制CanvasGroup的blocksRaycasts [{0}]->{1}", g => g.BlocksRaycasts, (g, v) => g.BlocksRaycasts = v);
public sealed class VControlRaycastTarget() : VControlVal<UiVisual, bool>("控制RaycastTarget [{0}]->{1}", i => i.Touchable, (i, v) => i.Touchable = v);
public sealed class VControlButtonInteractable()
    : VControlVal<Button, bool>("按钮点击事件 [{0}]->{1}", b => b.Interactable, (b, v) => b.Interactable = v, on => on ? "激活" : "屏蔽");

public sealed class VControlSetEffetStartColor() : VControlVal<Particles, ColorChoice>("控制特效颜色 [{0}]->{1}", p => p.StartColor, (p, v) => p.StartColor = v);

/// <summary>Starts the effect without waiting for it.</summary>
public sealed class VControlEffectPlay() : VControlVal<VEffectController, string>("播放动效 [{0}]->{1}", null, (c, name) => c.PlayNoTask(name));

public sealed class VControlEffectStopAll() : VControlOn<VEffectController>("停止所有动效 [{0}]", c => c.StopAll());
public sealed class VControlImageSetNativeSize() : VControlOn<Image>("将Image设置为图片原大小 [{0}]", i => i.TakeSpriteSize());
public sealed class VControlRectTransformSizeFlush() : VControlOn<UiRect>("刷新自己和子级UI布局 [{0}]", r => r.FlushSize())
{
    protected override string Nobody => "未指定";
}

/// <summary>
/// Applying a null sprite empties the image, and GetName then shows an empty text for it.
/// </summary>
public sealed class VControlImageSprite() : VControlProperty<Image, Sprite?>("切换图片 [{0}]->{1}", i => i.Sprite, (i, v) => i.Sprite = v, v => v?.Name ?? "")
{
    public Sprite? sp;
    /// <summary>
    /// Returned by reference, so SetValue writes the captured sprite straight into sp and Apply
    /// reads it from there.
    /// </summary>
    protected override ref Sprite? Stored => ref sp;
}

/// <summary>
/// Writes the same property as VControlImageGray, so if a status lists both for one image, the
/// later one wins.
/// </summary>
public sealed class VControlImageMaterial()
    : VControlProperty<Image, Material?>("替换图片材质 [{0}]->{1}", i => i.Material, (i, v) => i.Material = v, v => v?.Name ?? "")
{
    public Material? material;
    protected override ref Material? Stored => ref material;
}

/// <summary>
/// Without a describing function, GetName formats the number itself, by the current culture: 1.5
/// may show as 1,5.
/// </summary>
public sealed class VControlSliderMaxValue() : VControlProperty<Slider, float>("设置进度条最大值 [{0}]->{1}", s => s.Max, (s, v) => s.Max = v)
{
    public float maxValue;
    protected override ref float Stored => ref maxValue;
}

public sealed class VControlSliderValue() : VControlProperty<Slider, float>("设置进度条的当前进度值[{0}]->{1}", s => s.Value, (s, v) => s.Value = v)
{
    public float value;
    protected override ref float Stored => ref value;
}
