using System.Numerics;

namespace Keepfall.Game;

/// <summary>An invitation to a fight. All buttons only close it; further actions are bound in the template.</summary>
public sealed class ZInviteWarDialog : Component
{
    const float Seconds = .3f;

    public Button acceptBtn = null!, refuseBtn = null!, maskBtn = null!;
    public Label nameLabel = null!;

    /// <summary>The body, which grows and shrinks.</summary>
    public Transform dialog = null!;

    bool closing;

    public void Open()
    {
        ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
        dialog.LocalScale = Vector3.Zero;
        dialog.Tween(Prop.Scale, Vector3.One, Seconds).With(Ease.BackOut);
    }

    public void Close()
    {
        if (closing) return;
        closing = true;
        ZSoundTool.PlaySound("Panel_Close");
        dialog.StopTweens();
        dialog.Tween(Prop.Scale, Vector3.Zero, Seconds).WhenDone(Object.Destroy);
    }

    protected override void OnWake()
    {
        acceptBtn.Clicked += Close;
        refuseBtn.Clicked += Close;
        maskBtn.Clicked += Close;
    }
}
