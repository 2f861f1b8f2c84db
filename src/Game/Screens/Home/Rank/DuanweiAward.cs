using System.Numerics;

namespace Keepfall.Game;

/// <summary>The next prize of the rank road, which flies from the rank card to its pad. Each does so once.</summary>
public sealed class DuanweiAward : Component
{
    const float Seconds = 1;

    public Image icon = null!;

    /// <param name="points">With which the prize is reached.</param>
    /// <param name="start">In the world, as <paramref name="target"/>.</param>
    public void Load(int item, int points, Vector3 start, Vector3 target)
    {
        var key = $"{ZUserData.instance!.userId}/{points}/canfly";
        Object.Active = Settings.Int(key) == 0;
        if (!Object.Active) return;
        Settings.Set(key, 1);
        Settings.Save();
        icon.Sprite = ZResTool.GetToolIcon(item);
        Transform.Position = start;
        Transform.Tween(Prop.Position, target, Seconds).WhenDone(() => Object.Active = false);
    }
}
