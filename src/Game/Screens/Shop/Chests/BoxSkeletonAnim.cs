using System.Collections;

namespace Keepfall.Game;

/// <summary>A chest that drops in, opens and jolts as cards leave it.</summary>
public sealed class BoxSkeletonAnim : Component
{
    /// <summary>Seconds into the animation "open".</summary>
    const float LandedAt = .7f, LidLiftsAt = .8f, BurstsAfter = .85f;

    public Skeleton skeleton = null!;
    public SceneObject openEff = null!;

    /// <summary>By "modelid", from 1.</summary>
    public string[] skins = [];

    /// <summary>Where cards start.</summary>
    public Transform trans_light = null!;

    public void Load(string modelId)
    {
        skeleton.SkinName = skins.ElementAtOrDefault(HashtableTool.ConvertT(modelId, 1) - 1) ?? skins[^1];
        skeleton.Play(0, "Standby", loop: true);
        openEff.Active = false;
    }

    /// <summary>Shows a chest that was opened before.</summary>
    public void ShowOpened(string modelId)
    {
        Load(modelId);
        StartOpening()?.Time = BurstsAfter * 2;
    }

    public Routine Open02(string modelId)
    {
        Load(modelId);
        return StartRoutine(DropAndOpen());
    }

    /// <summary>Drops the chest in and leaves it shut.</summary>
    public IEnumerator Show()
    {
        var drop = StartOpening();
        Prop.Zoom.Set(skeleton.Transform, 1);
        yield return new WaitSeconds(LandedAt);
        drop?.Speed = 0;
    }

    /// <summary>Opens a chest that <see cref="Show"/> has dropped.</summary>
    public IEnumerator Open()
    {
        StartOpening()?.Time = LidLiftsAt;
        openEff.Active = true;
        yield return null;
    }

    public void Hidden() => Prop.Zoom.Set(skeleton.Transform, 0);

    public void PlayShockAnim() => skeleton.Play(0, "idle");

    Playback? StartOpening()
    {
        skeleton.ClearAll();
        return skeleton.Play(0, "open");
    }

    IEnumerator DropAndOpen()
    {
        Hidden();
        yield return new WaitSeconds(.25f);
        StartOpening();
        yield return null;
        Prop.Zoom.Set(skeleton.Transform, 1);
        yield return new WaitSeconds(BurstsAfter);
        openEff.Active = true;
    }
}
