using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets its items spread from the middle to their places.</summary>
public sealed class ServentGroup : Component
{
    const float SpreadTime = .5f;

    public Transform[] items = [];

    protected override void OnStart()
    {
        foreach (var item in items)
        {
            var place = item.LocalPosition;
            item.LocalPosition = Vector3.Zero;
            item.Tween(Prop.LocalPosition, place, SpreadTime).With(Ease.Linear);
        }
    }
}
