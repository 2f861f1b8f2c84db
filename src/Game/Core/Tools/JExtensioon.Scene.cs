using System.Collections;

namespace Keepfall.Game;

public static partial class JExtensioon
{
    public static void SetAnchoreX(this UiRect rect, float x) => rect.SetAnchoredPosX(x);

    public static void SetAnchoreY(this UiRect rect, float y) => rect.SetAnchoredPosY(y);

    public static void SetAnchore(this UiRect rect, float x, float y) => rect.AnchoredPosition = new(x, y);

    public static void SetSizeDeltaX(this UiRect rect, float x) => rect.SizeDelta = rect.SizeDelta with { X = x };

    public static void SetSizeDeltaY(this UiRect rect, float y) => rect.SizeDelta = rect.SizeDelta with { Y = y };

    public static void SetSizeDelta(this UiRect rect, float x, float y) => rect.SizeDelta = new(x, y);

    /// <summary>Adds to the draw order of all particles on the object and below.</summary>
    public static void SetChildrenFXAddRendererLayer(this SceneObject trans, int layer)
    {
        foreach (var particles in trans.FindAllBelow<Particles>()) particles.Order += layer;
    }

    /// <summary>Applies the width of every <see cref="SizeFitter"/> on the object and below.</summary>
    public static void FlushChildrenUISizeFitter(this UiRect rectTransform)
    {
        foreach (var fitter in rectTransform.Object.FindAllBelow<SizeFitter>()) fitter.Fit(0);
    }

    /// <summary>Fits the rectangle's own width first, then its descendants'.</summary>
    public static void FlushSelfAndChildrenUISizeFitter(this UiRect rectTransform)
    {
        rectTransform.Get<SizeFitter>()!.Fit(0);
        rectTransform.FlushChildrenUISizeFitter();
    }

    public static void SetTextLanguage(this RichText text, int language_id) => text.Text = Language.Get(language_id);

    public static void Invoke(this Component mono, IEnumerator routine) => mono.StartRoutine(routine);

    public static void StopAll(this Component mono) => mono.StopRoutines();
}
