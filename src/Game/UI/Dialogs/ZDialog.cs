/*
 * Builds the backdrop in OnStart as a sibling of the dialog and keeps it in step from then on:
 * OnEnable shows it, OnDisable hides it and raises OnHide, OnDestroy removes it. A click on it
 * only deactivates the dialog, and OnDisable does the rest.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Adds a backdrop that deactivates this dialog when clicked. Both are drawn above ordinary dialogs.</summary>
public sealed class ZDialog : Component
{
    const int MaskOrder = 10001, DialogOrder = 10002;

    SceneObject? mask;

    /// <summary>Colour of the backdrop.</summary>
    public Color maskColor = Color.Clear;

    public event QelEvent? OnHide;

    public void OnClick() => Object.Active = false;

    protected override void OnStart()
    {
        ZSoundTool.PlaySound("Panel_Open");
        var fill = new UiRect { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        mask = new SceneObject(Name + "_mask", fill, Object.Parent) { Index = Object.Index, Layer = Layers.UI };
        mask.Add(new Image { Color = maskColor });
        mask.Add<Button>().Clicked += OnClick;
        mask.Add(new Canvas { OverrideOrder = true, Order = MaskOrder });
        var canvas = Object.GetOrAdd<Canvas>();
        (canvas.OverrideOrder, canvas.Order) = (true, DialogOrder);
    }

    protected override void OnEnable()
    {
        // Until OnStart has made the mask there is nothing to show, and OnStart plays the opening
        // sound itself.
        if (mask.Live() is not { } shown) return;
        ZSoundTool.PlaySound("Panel_Open");
        shown.Active = true;
    }

    protected override void OnDisable()
    {
        if (mask.Live() is { } hidden)
        {
            ZSoundTool.PlaySound("Panel_Close");
            hidden.Active = false;
        }
        // Raised even when the mask is already gone.
        OnHide?.Invoke();
    }

    /// <summary>
    /// As a sibling, the mask wouldn't be destroyed along with the dialog.
    /// </summary>
    protected override void OnDestroy() => mask.Live()?.Destroy();
}
