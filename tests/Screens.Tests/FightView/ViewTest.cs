
namespace Keepfall.Screens.Tests;

/// <summary>Base of tests of the fight's views, with the project's own rigs and effects.</summary>
public abstract class ViewTest : ContentTest
{
    protected ViewTest()
    {
        Log.Written += KeepWarning;
    }

    protected List<string> Warnings { get; } = [];

    public override void Dispose()
    {
        Log.Written -= KeepWarning;
        base.Dispose();
    }

    protected static SceneObject Hero(string template = "100008") => Assets.Load<Template>("fightroles", "fightroles", template).Create();

    /// <summary>Adds a knight's skeleton.</summary>
    protected static Skeleton AddRig(SceneObject to) => to.Add(new Skeleton { Rig = Assets.Load<RigData>("_skeletonasset", "rigs", "humanoid") });

    void KeepWarning(string text, string stack, LogKind kind)
    {
        if (kind == LogKind.Warning) Warnings.Add(text);
    }
}
