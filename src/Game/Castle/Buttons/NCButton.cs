namespace Keepfall.Game;

/// <summary>One of a row of numbered choices.</summary>
public sealed class NCButton : NCSelectedImgBtn
{
    /// <summary>The number that it stands for.</summary>
    public int type;

    /// <summary>Shown only while it is selected.</summary>
    public SceneObject pointer = null!;

    public override void SetStatus(Status status)
    {
        base.SetStatus(status);
        pointer.Active = status == Status.Selected;
    }
}
