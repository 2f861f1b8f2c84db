/*
 * Switches a list of objects at once and returns a completed task, so a sequence goes on without
 * waiting.
 */
namespace Keepfall.Game;

/// <summary>Activates or deactivates objects; playing back does the opposite.</summary>
public sealed class VEffectActive : VEffectBase
{
    [Authored]
    public sealed class Item
    {
        public SceneObject target = null!;
        public bool isActive;
    }

    public List<Item> targets = [];

    public override ValueTask Play() => Switch(back: false);

    public override ValueTask PlayBack() => Switch(back: true);

    public override string GetName() => "控制显隐";

    ValueTask Switch(bool back)
    {
        // Playing back inverts the flag: isActive true gives false. Missing targets are skipped.
        foreach (var item in targets) item.target.Live()?.SetActiveWithCheck(item.isActive != back);
        return default;
    }
}
