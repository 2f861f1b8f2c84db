using System.Numerics;

namespace Keepfall.Game;

/// <summary>Spreads its items from the middle to their places.</summary>
public sealed class ServentGroup : Component
{
    const float SpreadTime = .5f;

    public Transform[] items = [];

    /// <summary>Templates may set these, but nothing reads them.</summary>
    public float speed = 1;
    public Transform? target;

    Vector3[] places = [];

    public void Spread()
    {
        for (var i = 0; i < items.Length; i++)
        {
            items[i].StopTweens();
            items[i].LocalPosition = Vector3.Zero;
            items[i].Tween(Prop.LocalPosition, places[i], SpreadTime).With(Ease.Linear);
        }
    }

    protected override void OnStart()
    {
        places = Array.ConvertAll(items, static item => item.LocalPosition);
        Spread();
    }
}
